/*
 * Loads the encyclopedia's pages and answers lookups by group and id. Init reads one table for
 * each file, fills in the usual quests and rewards where a page has none, and files the pages into
 * a list per group in which the index is the id. Ids that no table uses stay as blank cells with
 * id -1, which Infor turns into null. The usual lists must have been read before Init, because it
 * copies them. The page pointers handed out point into these lists, so they hold only while the
 * lists aren't changed.
 */
#include "game/garage/collections/encyclopedia/infor_enemy_config.h"

#include <algorithm>

#include "engine/core/asset_files.h"
#include "engine/core/by_enum.h"
#include "engine/core/log.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/core/utils/brace_text.h"
#include "game/data/rewards/load_package.h"

namespace ZD {

using enum EInforTypeChoice;

Table<InforEnemyConfig> Tables::dataInforEnemy("dataInforEnemy");

namespace {

struct Group {
  const char* prefix;
  int room;
};
// The room is a bound for ids, not a count of pages: with 150, EN_149 is the last that can be
// filed.
constexpr engine::ByEnum<EInforTypeChoice, Group> GROUPS({{"EN_", 150}, {"OT_", 48}, {"BO_", 65}});

struct ZonePages {
  int zone = 1;
  std::vector<InforEnemy> enemies;
  std::vector<InforOther> others;
  std::vector<InforBoss> bosses;
  std::vector<InforSoldier> soldiers;
  void Fields(engine::FieldList& f) {
    f.Required("zone", zone)("enemies", enemies)("others", others)("bosses", bosses)("soldiers", soldiers);
  }
};

// Each at the place of its id.
template <class Page>
void File(std::vector<Page>& all, std::vector<Page>& ofZone, EInforTypeChoice group, int zone) {
  for (Page& page : ofZone) {
    // Group and zone are set before the check, because Kind needs the group to name a rejected
    // page in the log.
    page.group = group;
    page.ZoneAppear = zone;
    const size_t at = page.id;
    // An id of 0 or more in the cell means it is taken, so of two pages with one id the first
    // filed stays and the later is logged and dropped. A negative id is caught by the first test,
    // before its huge unsigned form is used as an index.
    if (page.id < 0 || page.id >= GROUPS[group].room || (at < all.size() && all[at].id >= 0)) {
      engine::LogError("the encyclopedia has no room for " + page.Kind() + " of zone " + std::to_string(zone));
      continue;
    }
    // Ids may come in any order, so the list grows but never shrinks. Filing id 5 into a list of
    // three makes it six long, with cells 3 and 4 blank; filing id 3 afterwards leaves it at six.
    all.resize(std::max(all.size(), at + 1));
    all[at] = page;
  }
}

}  // namespace

void InforBase::Fields(engine::FieldList& f) {
  f.Required("id", id)("figure", figure)("iconImage", iconImage)("LevelAppear", LevelAppear)("reward", reward);
}
void InforEnemy::Fields(engine::FieldList& f) {
  InforBase::Fields(f);
  f("quest", quest);
}
void InforBoss::Fields(engine::FieldList& f) {
  InforBase::Fields(f);
  f("minuteKill", minuteKill)("hpRemaining", hpRemaining);
}
// Leaves out the base fields, where an id is required. The id stays -1, and Kind then names the
// soldier by its figure.
void InforSoldier::Fields(engine::FieldList& f) { f.Required("figure", figure).Required("LevelAppear", LevelAppear); }
void InforEnemyConfig::Fields(engine::FieldList& f) {
  f("usualQuest", usualQuest)("usualEnemyReward", usualEnemyReward)("usualBossReward", usualBossReward);
}

std::string InforBase::Kind() const {
  // A figure without a slash is kept whole, since rfind then gives npos and npos + 1 is 0.
  return id < 0 ? figure.substr(figure.rfind('/') + 1) : GROUPS[group].prefix + std::to_string(id);
}
std::string InforBase::Name() const { return engine::Translate("name_if_" + Kind()); }
std::string InforBase::Desc() const { return engine::Translate("desc_if_" + Kind()); }
std::string InforBase::Zone() const { return engine::Translate("lbl_zone_appear", ZoneAppear, LevelAppear); }

std::shared_ptr<BasePackage> InforBase::RewardClaim(int step) const {
  const Helper::SubStats entries = Helper::GetSubStats(reward.at(step));
  // Returns in the first pass, so only the first entry of the step's text becomes a package. A
  // text without entries gives null, and a step beyond the reward list throws.
  for (const auto& [name, value] : entries) return LoadPackage::LoadBasePackage(name, value);
  return nullptr;
}

void InforEnemyConfig::Init() {
  for (const std::string& file : engine::AssetsBelow("data/encyclopedia")) {
    const auto pages = engine::LoadTable<ZonePages>("encyclopedia/" + file.substr(0, file.rfind('.')));
    if (!pages) continue;
    for (InforEnemy& enemy : pages->enemies) {
      // Only an empty list takes the usual quest. An enemy whose table says 0 keeps it, and
      // HasQuest reads that as having none.
      if (enemy.quest.empty()) enemy.quest = usualQuest;
      if (enemy.reward.empty()) enemy.reward = usualEnemyReward;
    }
    for (InforBoss& boss : pages->bosses)
      if (boss.reward.empty()) boss.reward = usualBossReward;
    for (InforSoldier& soldier : pages->soldiers) {
      // Soldiers have no id to be filed under, so they skip File and get their group and zone
      // here.
      soldier.group = ENEMY;
      soldier.ZoneAppear = pages->zone;
      soldiers.push_back(soldier);
    }
    File(dataInforEnemy, pages->enemies, ENEMY, pages->zone);
    File(dataInforOther, pages->others, OTHER, pages->zone);
    File(dataInforBoss, pages->bosses, BOSS, pages->zone);
  }
}

int InforEnemyConfig::Max(EInforTypeChoice group) const {
  // Whatever isn't ENEMY or OTHER gets the bosses' size, NONE too, so Infor has to turn NONE away
  // itself.
  return group == ENEMY ? dataInforEnemy.size() : group == OTHER ? dataInforOther.size() : dataInforBoss.size();
}

const InforBase* InforEnemyConfig::Infor(EInforTypeChoice group, int id) const {
  if (group == NONE || id < 0 || id >= Max(group)) return nullptr;
  // A blank cell holds -1, which never equals the id asked for, so a gap gives null just as an id
  // out of range does.
  auto at = [id](const auto& all) -> const InforBase* { return all[id].id == id ? &all[id] : nullptr; };
  return group == ENEMY ? at(dataInforEnemy) : group == OTHER ? at(dataInforOther) : at(dataInforBoss);
}

InforEnemyConfig::Pages InforEnemyConfig::GetData(EInforTypeChoice group) const {
  Pages pages;
  for (int id = 0; id < Max(group); ++id)
    if (const InforBase* page = Infor(group, id)) pages.push_back(page);
  return pages;
}

InforEnemyConfig::Pages InforEnemyConfig::GetDataSort(EInforTypeChoice group) const {
  Pages pages = GetData(group);
  // Zone counts before level: zone 1 level 9 comes ahead of zone 2 level 1. The sort is stable, so
  // pages first met on the same level stay in order of id.
  std::ranges::stable_sort(pages, {},
                           [](const InforBase* page) { return std::pair(page->ZoneAppear, page->LevelAppear); });
  return pages;
}

InforEnemyConfig::Pages InforEnemyConfig::Soldiers(int zone, int level) const {
  Pages pages;
  for (const InforSoldier& soldier : soldiers)
    if (soldier.ZoneAppear == zone && soldier.LevelAppear == level) pages.push_back(&soldier);
  return pages;
}

}  // namespace ZD
