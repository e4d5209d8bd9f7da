#include "platform/handles.h"
#include "skills/SkillKind.h"

SkillKind::Family SkillKind::ofChefs() {
    PENDING("skills of chefs");
    return {};
}
