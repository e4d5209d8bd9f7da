#include "platform/handles.h"
#include "skills/SkillKind.h"

SkillKind::Family SkillKind::ofNavigators() {
    PENDING("skills of navigators");
    return {};
}
