/*
 * Keeps five weighted groups of skills for a run and draws from them. LoadSkill fills the groups
 * and must come before the draws; RandomSkill then picks a group with DrawGroup and lets HandOut
 * pick the skill and record it. In a level, a total and a count for each group set the limits.
 * Survival adds a pause, a chance of nothing, and groups that shrink with each power given.
 */
#include "game/battle/skills/skill_controller.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/zone_skills.h"
#include "game/profile/player.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using namespace GameConfigManager;
using Skills = SkillController::Skills;

// Boosts and mending are left out: their skills may be handed out repeatedly, up to a count.
static constexpr SkillController::EGroup POWERS[] = {SkillController::A, SkillController::B, SkillController::C};

static Skills ListOf(const auto& skills) { return {skills.begin(), skills.end()}; }

// A vehicle's own stronger rage stands for the common one.
static Skills AsCommonSkills(Skills skills) {
  // Works on its own copy of the list. Rage_2 becomes Rage, so a group that lists only the common
  // one loses it.
  for (IDSkill& skill : skills) Helper::OverrideSkillVehicle(skill);
  return skills;
}

// The result tells whether the group held any of the unwanted skills; callers change weights and
// counts by it.
static bool Remove(Skills& from, const Skills& unwanted) {
  return std::erase_if(from, [&](IDSkill skill) { return std::ranges::count(unwanted, skill) > 0; }) > 0;
}

SkillController::Groups SkillController::CampaignGroups() {
  // A, B and C name no third value and so keep the default of one draw.
  return {
      {{ListOf(SKILL_CAMPAIGN_GROUP_A), PERCENT_RATE_SKILL_CAMPAIGN_GROUP_A},
       {ListOf(SKILL_CAMPAIGN_GROUP_B), PERCENT_RATE_SKILL_CAMPAIGN_GROUP_B},
       {ListOf(SKILL_CAMPAIGN_GROUP_C), PERCENT_RATE_SKILL_CAMPAIGN_GROUP_C},
       {ListOf(SKILL_CAMPAIGN_GROUP_STATS_UP), PERCENT_RATE_SKILL_CAMPAIGN_GROUP_STATS_UP, MAX_SKILL_STATUP_CAMPAIGN},
       {ListOf(SKILL_CAMPAIGN_GROUP_STATS_HEALING), PERCENT_RATE_SKILL_CAMPAIGN_GROUP_HEALING,
        MAX_SKILL_HEALING_CAMPAIGN}}};
}

static bool IsVehicleUnhurt() {
  const GameUnit* vehicle = BattleTargets::Current().Vehicle.Get();
  // With no vehicle the answer is no, which leaves mending in the draw.
  return vehicle && vehicle->CurrentHp() >= vehicle->HP();
}

// Nobody is sent a mend that would mend nothing, as before the first shot.
SkillController::Group* SkillController::DrawGroup(Groups& from, float rateOfNothing) {
  // Groups that can't give anything stay out of the bag, so the others share the whole chance: if
  // only weights 0.1 and 0.4 remain, they are drawn one to four.
  Utils::WeightedRandomBag<Group*> bag;
  for (Group& group : from)
    if (group.left > 0 && !group.skills.empty() && !(&group == &from[HEALING] && IsVehicleUnhurt()))
      bag.AddEntry(&group, group.rate);
  // The null entry carries the weight of drawing nothing, and is the only one when no group
  // qualified.
  bag.AddEntry(nullptr, rateOfNothing);
  return bag.GetRandom();
}

// Needs a group with draws and skills left, as DrawGroup returns them; it checks neither itself.
IDSkill SkillController::HandOut(Group& group) {
  const IDSkill skill = Utils::Random(group.skills);
  --group.left;
  ++counterSkill;
  AddSkill(skill);
  return skill;
}

// --- Levels

void SkillController_Level::Load(Groups fresh, const Skills& taken, const Skills& owned) {
  groups = std::move(fresh);
  generateSkill = taken;
  counterSkill = 0;
  for (EGroup power : POWERS) {
    // A group of 0.1 that held an owned skill falls to 0.05, and boosts and mending get 0.025
    // each, so the sum of the weights stays the same. Several owned skills in one group still
    // halve it only once.
    if (!Remove(groups[power].skills, owned)) continue;
    groups[power].rate /= 2;
    for (EGroup other : {STATS_UP, HEALING}) groups[other].rate += groups[power].rate / 2;
  }
}

std::optional<IDSkill> SkillController_Level::RandomSkill() {
  // MaxSkill starts at zero, so nothing is drawn until SetMaxSkill has been called.
  Group* group = counterSkill < MaxSkill ? DrawGroup(groups) : nullptr;
  return group ? std::optional(HandOut(*group)) : std::nullopt;
}

SkillController::Groups SkillController_ModeCampaign::ZoneGroups() {
  const int zone = Player::Instance->CurrentZone;
  // A zone's row replaces the lists and the weights; the limits on boosts and mending remain the
  // campaign's.
  if (!Tables::dataZoneDropSkillApply->ContainZoneID(zone)) return CampaignGroups();
  const SkillGroup row = Tables::dataZoneDropSkillApply->GetConfig(zone);
  return {{{row.GROUP_A, row.RATE_GROUP_A},
           {row.GROUP_B, row.RATE_GROUP_B},
           {row.GROUP_C, row.RATE_GROUP_C},
           {row.GROUP_STATS_UP, row.RATE_GROUP_STATS_UP, MAX_SKILL_STATUP_CAMPAIGN},
           {row.GROUP_HEALING, row.RATE_GROUP_HEALING, MAX_SKILL_HEALING_CAMPAIGN}}};
}

void SkillController_ModeCampaign::LoadSkill(const Skills& taken) { Load(ZoneGroups(), taken, AsCommonSkills(taken)); }

std::optional<IDSkill> SkillController_ModeCampaign::GetAdsSkill() const {
  // Fresh groups give A, B and C their draw back even when the run has used it; only the skills on
  // record are taken out. Boosts and mending keep the counts that the run has left.
  Groups fresh = ZoneGroups();
  for (EGroup power : POWERS) Remove(fresh[power].skills, generateSkill);
  for (EGroup other : {STATS_UP, HEALING}) fresh[other].left = groups[other].left;
  Group* group = DrawGroup(fresh);
  return group ? std::optional(Utils::Random(group->skills)) : std::nullopt;
}

// The skill counts toward the level only if it is found in a power group that still has its draw.
// A boost or a mend is recorded without being counted.
void SkillController_ModeCampaign::ReceviceFreeSkill(IDSkill skill) {
  AddSkill(skill);
  for (EGroup power : POWERS)
    if (groups[power].left > 0 && Remove(groups[power].skills, {skill})) ++counterSkill;
}

void SkillController_ModeEscort::LoadSkill(const Skills& taken) {
  Groups fresh = CampaignGroups();
  fresh[C].skills = ListOf(SKILL_ESCORT_MODE_GROUP_C);
  // The taken skills go in untranslated, so a vehicle's Rage_2 doesn't remove Rage from this
  // mode's list.
  Load(std::move(fresh), taken, taken);
}

// --- Survival

void SkillController_ModeSurvival::LoadSkill(const Skills& taken) {
  static constexpr float RATES[] = {SURVIVAL_RATE_SKILL_GROUP_A, SURVIVAL_RATE_SKILL_GROUP_B,
                                    SURVIVAL_RATE_SKILL_GROUP_C, SURVVIAL_RATE_SKILL_GROUP_STATS_UP,
                                    SURVIVAL_RATE_SKILL_GROUP_HEALING};
  groups = CampaignGroups();
  generateSkill = taken;
  counterSkill = maxSkill = 0;
  percentFalseDropSkill = 100;
  for (size_t i = 0; i < groups.size(); ++i) {
    // Weights are in points of a hundred here, and what the five leave over is the weight of
    // nothing: five rates of 0.02 would leave 90.
    groups[i].rate = RATES[i] * 100;
    percentFalseDropSkill -= groups[i].rate;
  }
  for (EGroup power : POWERS) {
    Remove(groups[power].skills, AsCommonSkills(taken));
    // Each power can be had once, so a group has as many draws as skills. Their sum is the limit
    // for the whole run, and boosts and mends count toward it as well.
    groups[power].left = static_cast<int>(groups[power].skills.size());
    maxSkill += groups[power].left;
  }
  groups[STATS_UP].left = SURVIVAL_MAX_SKILL_GROUP_STATSUP;
  groups[HEALING].left = SURVIVAL_MAX_SKILL_GROUP_HEALING;
}

std::optional<IDSkill> SkillController_ModeSurvival::RandomSkill() {
  if (engine::GameTime() < endOfPause || counterSkill >= maxSkill) return std::nullopt;
  Group* group = DrawGroup(groups, percentFalseDropSkill);
  // A draw of nothing starts no pause, so the next call may try again at once.
  if (!group) return std::nullopt;
  const IDSkill skill = HandOut(*group);
  // A power is never drawn twice. A boost or a mend isn't in these lists and stays available.
  for (EGroup power : POWERS) Remove(groups[power].skills, {skill});
  endOfPause = engine::GameTime() + SURVIVAL_TIME_DROP_SKILL;
  return skill;
}

}  // namespace ZD
