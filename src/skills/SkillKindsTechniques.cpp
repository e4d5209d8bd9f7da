#include "platform/handles.h"
#include "skills/SkillKind.h"

SkillKind::Family SkillKind::ofTechniques() {
    PENDING("skills of techniques");
    return {};
}
