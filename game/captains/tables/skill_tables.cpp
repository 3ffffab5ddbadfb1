/*
 * Turns the captains' skill rows into what the game shows and checks: descriptions, attack values,
 * upgrade limits and prices. Fields names the stored columns, and Init indexes the rows by skill
 * for GetBaseSkill. Attacks of ordinary and merged skills pass through the same bonus step, so
 * they follow the player's current talent and VIP state. Desc fills a translated text from the
 * row's parameters and, where two attacks are named, from the merge table.
 */
#include "game/captains/tables/skill_tables.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/tables/index_rows.h"
#include "game/core/utils/brace_text.h"
#include "game/data/ids/talent_ids.h"
#include "game/profile/player.h"
#include "game/shop/vip/vip_benefit.h"

namespace ZD {

Table<DataBaseSkillCaptainCharacter> Tables::dataBaseSkillCaptainCharacter("Captain/dataBaseSkillCaptainCharacter");
Table<DatabaseSkillStatMerge> Tables::dataBaseSkillMergeCaptainCharacter("Captain/dataBaseSkillMergeCaptainCharacter");

namespace {

// What a description can name beside the parameters as they stand.
constexpr std::string_view ATTACK = "#attack", FIRST = "#first", SECOND = "#second", ROCKET = "#rocket",
                           INTERVAL = "#interval";

// Ties a skill to its effect template and to the placeholders of its description; unlisted slots
// stay empty views.
struct SkillKind {
  const char* effect;                         // below UI/Captain/
  std::array<std::string_view, 7> described;  // {0}, {1} ... of its description
};
// In the order of ESkillCaptain.
constexpr SkillKind KINDS[] = {
    {"Captain Skill Mini Tower", {"TimeLive", ATTACK}},
    {"Captain Skill Chase", {"NumRocket", ATTACK}},
    {"Captain Skill Fire Sea", {"NumTower", ATTACK, "TimeExist"}},
    {"Captain Skill Missile", {"TimeExits", ATTACK, INTERVAL}},
    {"Captain Skill Set Boom", {INTERVAL, ATTACK, "TimeExits"}},
    {"Skill Captain Devour", {"NumberSaw", "TimeExits", ATTACK}},
    {"Captain Skill Spike Words", {"TimeExits", INTERVAL, ATTACK}},
    {"Captain Skill High voltage electricity",
     {"TimeInverval", "QuantityElectric", "TimeExist", ATTACK, "PercentSlow"}},
    {"Captain Skill Fighter Zaroz", {"QuantityPlane", "TimeExits", ATTACK}},
    {"Captain Skill Bomber Plane", {ATTACK, "TimeExist"}},
    {"Captain Skill Ghost Screams", {"QuantityBullet", "TimeBetweenSpawn", ATTACK}},
    {"Captain Skill Poisonous Sea", {"TimeExist", ATTACK, "TimeExitsSmoke"}},
    {"Captain Skill Damage Shield", {ATTACK, "TimeExist"}},
    {"Captain Skill Support Group", {"QuantitySoldier", "TimeExist", ATTACK}},
    {"Captain Skill Explosive_Shield",
     {FIRST, "TimeShield", "TimeIntervelBomb", "QuantityBomb", "TimeExistBomb", SECOND, "TimeSkill"}},
    {"Captain Skill Spider_Bullet",
     {"TimeIntervalSpider", "QuantitySpider", "TimeIntervalShotBullet", FIRST, "TimeExist", SECOND}},
    {"Captain Skill Posion_Airplane", {"QuantityPlane", "TimePlane", FIRST, SECOND, "TimePoison"}},
    {"Captain Skill Chainsaw Blade", {"NumRocket", ATTACK}},
    {"Captain Skill Bouncing_Gun", {"QuantitySpawnPart", "QuantityBullet", ATTACK, "TimeExist", "TimeIntervalShot"}},
    {"Captain Skill Shock_Zaroz", {FIRST, SECOND, ROCKET}}};

// The enum number is the row index, so both lists must keep the same order. A negative number
// turns huge in the cast and fails the same bound check, which gives null.
const SkillKind* KindOf(ESkillCaptain skill) {
  const auto number = static_cast<size_t>(skill);
  return number < std::size(KINDS) ? &KINDS[number] : nullptr;
}

// The bonuses are fractions that add up before they multiply, and the result is cut, not rounded:
// talent 0.25, VIP 0.5 and attack 50 give 1.75 * 50 = 87.5, so 87.
float WithBonuses(int attack) {
  const float talent = Player::Instance->talents.GetValueTalent(ETalentType::SKillPower);
  return std::trunc((talent + VipBenefits::GetATKSkillCaptainPercentBonus() + 1) * static_cast<float>(attack));
}

std::string Green(float number) { return engine::Format("<color=#3ae946FF>{0}</color>", number); }

std::string Described(std::string_view what, const SkillCaptainStats& skill, int level) {
  const Helper::SubStats parameters = Helper::GetSubStats(skill.dataSkill);
  const auto number = [&](const char* key) { return Helper::ParseFloat(parameters.At(key)); };
  const auto both = [&]() -> auto& { return Tables::dataBaseSkillMergeCaptainCharacter->GetBaseSkill(skill.eSkill); };
  // Must come before the lookups: unused slots arrive empty, and the last line would ask for an
  // empty key.
  if (what.empty()) return {};
  if (what == ATTACK) return Green(skill.GetAtk(level));
  if (what == FIRST) return Green(both().GetAtk1(level));
  if (what == SECOND) return Green(both().GetAtk2(level));
  // The first attack is already cut here, but the product isn't: 87 * 0.5 shows 43.5.
  if (what == ROCKET) return Green(both().GetAtk1(level) * number("PercentDmgRocket"));
  // The reciprocal of AttackSpeed to two decimals: 3 gives 33.33, then 33, then 0.33.
  if (what == INTERVAL) return engine::Format("{0}", std::nearbyint(100.0 / number("AttackSpeed")) / 100);
  return parameters.At(std::string(what));
}

}  // namespace

void InfoCostUpgradeLevel::Fields(engine::FieldList& f) { f("indexLevel", indexLevel)("medal", medal)("coin", coin); }
void SkillCaptainStats::InfoSkillCaptain::Fields(engine::FieldList& f) {
  f("indexLevel", indexLevel)("valueStats", valueStats)("rankRequire", rankRequire);
}
void SkillCaptainStats::Fields(engine::FieldList& f) {
  f("eSkill", eSkill)("iconSkill", iconSkill)("coolDown", coolDown)("maxExcuteBattle", maxExcuteBattle);
  f("dataSkill", dataSkill)("lstInfoSkill", lstInfoSkill)("lstInfoCost", lstInfoCost);
}

std::string SkillCaptainStats::Name() const {
  return engine::Translate("name_skill_captain_" + std::string(engine::NameOf(eSkill)));
}

std::string SkillCaptainStats::Desc(int levelSkill) const {
  const std::string& text = engine::Translate("desc_skill_captain_" + std::string(engine::NameOf(eSkill)));
  const SkillKind* kind = KindOf(eSkill);
  if (dataSkill.empty() || !kind) return text;
  // Spreads all seven slots into format arguments, so for Chase {0} is the NumRocket text and {1}
  // the green attack.
  return std::apply([&](auto... what) { return engine::Format(text, Described(what, *this, levelSkill)...); },
                    kind->described);
}

// Picks the row by position, not by indexLevel, so the rows must stand in level order from 1.
// Level 0 becomes a huge index and throws.
float SkillCaptainStats::GetAtk(int level) const { return WithBonuses(lstInfoSkill.at(level - 1).valueStats); }

bool SkillCaptainStats::HasLevelInRank(ERankCaptain rank) const {
  return std::ranges::count(lstInfoSkill, rank, &InfoSkillCaptain::rankRequire) > 0;
}

// Later matches overwrite earlier ones, so the last row of the rank wins. With levels 1 to 3 for F
// and 4 to 5 for a higher rank, F gives 3, and a rank without rows gives 5. An empty list throws.
int SkillCaptainStats::GetLevelFinishRank(ERankCaptain rank) const {
  int last = lstInfoSkill.at(lstInfoSkill.size() - 1).indexLevel;
  for (const InfoSkillCaptain& row : lstInfoSkill)
    if (row.rankRequire == rank) last = row.indexLevel;
  return last;
}

// Checks the row of the given level itself, not of the next one. Ranks compare by enum order, so a
// higher rank passes too; a level without a row gives false.
bool SkillCaptainStats::EnoughRankUpgrade(int level, ERankCaptain rank) const {
  const auto row = std::ranges::find(lstInfoSkill, level, &InfoSkillCaptain::indexLevel);
  return row != lstInfoSkill.end() && row->rankRequire <= rank;
}

std::vector<ERankCaptain> SkillCaptainStats::GetAllRankSkill() const {
  std::vector<ERankCaptain> ranks;
  // Walks the ranks in enum order, so the result is ascending and has no duplicates.
  for (ERankCaptain rank = ERankCaptain::F; rank <= ERankCaptain::SSR_12; rank = rank + 1)
    if (HasLevelInRank(rank)) ranks.push_back(rank);
  return ranks;
}

const InfoCostUpgradeLevel& SkillCaptainStats::CostAt(int level) const {
  // A level that isn't found gives the end position, which equals the size, so at() throws instead
  // of reading past the rows.
  return lstInfoCost.at(std::ranges::find(lstInfoCost, level, &InfoCostUpgradeLevel::indexLevel) - lstInfoCost.begin());
}

bool SkillCaptainStats::EnoughResourceUpgradeKill(int level, ERankCaptain rank) const {
  // These tests come before the prices because CostAt throws for a level without a row. The finish
  // test is needed beside EnoughRankUpgrade, which still passes the last level of the current
  // rank.
  if (IsMaxLevelSkill(level) || level == GetLevelFinishRank(rank) || !EnoughRankUpgrade(level, rank)) return false;
  return Player::Instance->Coin() >= GetCoinRequireUpgrade(level) &&
         CaptainInventory::Current().GetQuantityCaptainResource(EResourceCaptain::Medal) >=
             GetMedalRequireUpgrade(level);
}

void DataBaseSkillCaptainCharacter::Fields(engine::FieldList& f) { f("dataSkill", dataSkill); }
// The index holds pointers to the rows, so dataSkill must not grow or shrink after this.
void DataBaseSkillCaptainCharacter::Init() { IndexRows(dictSkill, dataSkill, &SkillCaptainStats::eSkill, "dataSkill"); }

// Gives null for a skill outside KINDS or when no template is found. The effect names must match
// the template names exactly, odd spellings included.
BaseActiveSkill* DataBaseSkillCaptainCharacter::GetPrefabsSkill(ESkillCaptain skill) {
  const SkillKind* kind = KindOf(skill);
  engine::Object* effect =
      kind ? engine::World::Current().Template("UI/Captain/" + std::string(kind->effect)) : nullptr;
  return effect ? effect->Get<BaseActiveSkill>() : nullptr;
}

void InfoSkillCaptainMerge::Fields(engine::FieldList& f) {
  f("indexLevel", indexLevel)("valueStats1", valueStats1)("valueStats2", valueStats2);
}
void SkillCaptainStatsMerge::Fields(engine::FieldList& f) { f("eSkill", eSkill)("lstInfoSkill", lstInfoSkill); }
float SkillCaptainStatsMerge::GetAtk1(int level) const { return WithBonuses(lstInfoSkill.at(level - 1).valueStats1); }
float SkillCaptainStatsMerge::GetAtk2(int level) const { return WithBonuses(lstInfoSkill.at(level - 1).valueStats2); }

void DatabaseSkillStatMerge::Fields(engine::FieldList& f) { f("dataSkill", dataSkill); }
void DatabaseSkillStatMerge::Init() { IndexRows(dictSkill, dataSkill, &SkillCaptainStatsMerge::eSkill, "dataSkill"); }

}  // namespace ZD
