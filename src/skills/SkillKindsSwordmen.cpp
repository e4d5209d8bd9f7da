#include "platform/handles.h"
#include "skills/SkillKind.h"

SkillKind::Family SkillKind::ofSwordmen() {
    PENDING("skills of swordmen");
    return {};
}
