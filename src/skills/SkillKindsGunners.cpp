#include "platform/handles.h"
#include "skills/SkillKind.h"

SkillKind::Family SkillKind::ofGunners() {
    PENDING("skills of gunners");
    return {};
}
