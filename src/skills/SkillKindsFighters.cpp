#include "platform/handles.h"
#include "skills/SkillKind.h"

SkillKind::Family SkillKind::ofFighters() {
    PENDING("skills of fighters");
    return {};
}
