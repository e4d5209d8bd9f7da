#include "platform/handles.h"
#include "skills/SkillKind.h"

// Not here: EFF_AGENT2_1 and EFF_AGENT2_2 stand with the heroes' skills that they copy; EFF_DAN_FOCUS, the buffs,
// EFF_GOAL and the gunner's rockets with the heroes' too. EFF_FLURRY is here, beside EFF_OCTOPUS_1.
std::vector<SkillKind::Family> SkillKind::ofBeasts() {
    PENDING("skills of monsters, bosses and special powers");
    return {};
}
