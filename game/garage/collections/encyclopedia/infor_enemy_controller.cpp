/*
 * Keeps the player's progress in the encyclopedia and decides which rewards can be claimed and
 * which dots are lit. Load reads the saved records, fits them to the tables and opens the pages of
 * levels already reached. After that, battles add kills and missions, State compares these with
 * the goals, and ClaimReward pays out a step. Changes to marks also raise the events that views
 * and dots listen to. The lists are indexed by page id, so they must be fitted to the tables
 * before a page is looked up.
 */
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"

#include <algorithm>
#include <climits>

#include "engine/core/by_enum.h"
#include "engine/time/format.h"
#include "game/core/saved_record.h"
#include "game/profile/player.h"

using Flag = ZD::InforEnemyController::Flag;

// Saves a Flag as a bare bool, so the record is a plain list of bools. The wrapper is needed
// because std::vector<bool> can't give a reference to an element.
template <>
struct engine::FieldFormat<Flag> {
  static void Read(Flag& flag, const Data& from, FieldReader& reader) { ReadValue(flag.isSet, from, reader); }
  static Data Write(const Flag& flag) { return flag.isSet; }
  static Data Schema(Data& all) { return FieldFormat<bool>::Schema(all); }
};

namespace ZD {

using enum EInforTypeChoice;

static const InProfile<InforEnemyController> registered("InforEnemyControl");

namespace {

using SavedFlags = SavedRecord<std::vector<Flag>>;
using SavedSteps = SavedRecord<std::vector<std::array<bool, INFOR_STEPS>>>;

const engine::ByEnum<EInforTypeChoice, SavedFlags> SEEN({SavedFlags("PREF_INFOR_ENEMY_SEEN"),
                                                         SavedFlags("PREF_INFOR_OTHER_SEEN"),
                                                         SavedFlags("PREF_INFOR_BOSS_SEEN")});
const engine::ByEnum<EInforTypeChoice, SavedFlags> NOTI({SavedFlags("PREF_INFOR_ENEMY_NOTI"),
                                                         SavedFlags("PREF_INFOR_OTHER_NOTI"),
                                                         SavedFlags("PREF_INFOR_BOSS_NOTI")});
const SavedRecord<std::vector<std::string>> ENEMY_QUEST("PREF_INFOR_ENEMY_QUEST");
const SavedSteps BOSS_QUEST("PREF_INFOR_BOSS_QUEST");
const SavedSteps ENEMY_CLAIM("PREF_INFOR_ENEMY_CLAIM"), BOSS_CLAIM("PREF_INFOR_BOSS_CLAIM");

const InforEnemyConfig& Config() { return *Tables::dataInforEnemy; }

}  // namespace

InforEnemyController& InforEnemyController::Current() { return Player::Instance->Part<InforEnemyController>(); }

// --- The save

void InforEnemyController::Load() {
  // This replaces the whole Marks of a group, claims included, so the claims have to be read after
  // the loop.
  for (EInforTypeChoice group : INFOR_GROUPS) Of(group) = {.seen = SEEN[group].Get(), .isNew = NOTI[group].Get()};
  Of(ENEMY).claimed = ENEMY_CLAIM.Get();
  Of(BOSS).claimed = BOSS_CLAIM.Get();
  enemyQuest = ENEMY_QUEST.Get();
  bossQuest = BOSS_QUEST.Get();
  // Fitting comes before opening pages, which writes by id and would run past the end of a shorter
  // saved list.
  FitToTable();
  LoadDataIfPassZone();
  SaveAll();
}

void InforEnemyController::FitToTable() {
  for (EInforTypeChoice group : INFOR_GROUPS) {
    // Pages added to the tables start unseen, not new and unclaimed. Marks beyond the highest id
    // are cut off.
    Of(group).seen.resize(Config().Max(group));
    Of(group).isNew.resize(Config().Max(group));
    Of(group).claimed.resize(Config().Max(group));
  }
  enemyQuest.resize(Config().Max(ENEMY), "0");
  // This list only grows, so missions saved for bosses above the table's highest id are kept.
  bossQuest.resize(std::max<size_t>(bossQuest.size(), Config().Max(BOSS)));
}

void InforEnemyController::LoadDataIfPassZone() {
  // Pairs compare zone first: with zone 2 level 3 reached, a page of zone 1 level 9 opens and one
  // of zone 2 level 4 doesn't. Seen pages are skipped, or each load would mark them as new again.
  const std::pair<int, int> reached(Player::Instance->MaxUnlockedZone, Player::Instance->MaxUnlockedLevel);
  for (EInforTypeChoice group : INFOR_GROUPS)
    for (const InforBase* page : Config().GetData(group))
      if (!IsSeen(*page) && std::pair(page->ZoneAppear, page->LevelAppear) <= reached)
        Of(group).seen[page->id] = Of(group).isNew[page->id] = {true};
}

void InforEnemyController::SaveMarks(EInforTypeChoice group) const {
  SEEN[group].Set(Of(group).seen);
  NOTI[group].Set(Of(group).isNew);
  if (group != OTHER) (group == BOSS ? BOSS_CLAIM : ENEMY_CLAIM).Set(Of(group).claimed);
}

void InforEnemyController::SaveAll() const {
  for (EInforTypeChoice group : INFOR_GROUPS) SaveMarks(group);
  ENEMY_QUEST.Set(enemyQuest);
  BOSS_QUEST.Set(bossQuest);
}

void InforEnemyController::CheatReset() {
  marks = {};
  enemyQuest.clear();
  bossQuest.clear();
  // The lists are empty at this point and must get their full length back, or the next lookup by
  // id would throw. Pages of passed levels stay closed until Load runs again.
  FitToTable();
  SaveAll();
  CallEventCheckNotiIcon();
}

// --- Pages

void InforEnemyController::AddInfor(const InforBase& page) {
  // The page must have an id: a soldier's -1 makes at() throw.
  Of(page.group).seen.at(page.id) = Of(page.group).isNew.at(page.id) = {true};
  SaveMarks(page.group);
  CallEventCheckNotiIcon();
}

void InforEnemyController::SetNoti(const InforBase& page) {
  Of(page.group).isNew.at(page.id) = {false};
  SaveMarks(page.group);
  CallEventCheckNotiIcon();
}

// --- Quests

int InforEnemyController::EnemyQuest(int enemy) const {
  // Text that is no number counts as 0, and so does a negative one. "3000000000" is capped to
  // 2147483647, so the result always fits an int.
  return std::clamp<int64_t>(engine::ParseInt(enemyQuest.at(enemy)).value_or(0), 0, INT_MAX);
}

void InforEnemyController::AddCounter(int enemy, int kills) {
  // The sum is made in 64 bits, because a capped total plus new kills would overflow an int.
  enemyQuest.at(enemy) = std::to_string(int64_t{EnemyQuest(enemy)} + kills);
  ENEMY_QUEST.Set(enemyQuest);
}

void InforEnemyController::AddCounterBoss(int boss, EInforMissionBoss mission) {
  // The mission's enum value is its step, so the order of the enum must match the order of the
  // boss's rewards.
  bossQuest.at(boss).at(static_cast<int>(mission)) = true;
  BOSS_QUEST.Set(bossQuest);
}

EClaimState InforEnemyController::State(const InforBase& page, int step) const {
  const bool isClaimed = Of(page.group).claimed.at(page.id).at(step);
  // Pages of OTHER are never ready, and the group test keeps their ids from being looked up among
  // the bosses.
  if (page.group != ENEMY) return ClaimState(page.group == BOSS && bossQuest.at(page.id).at(step), isClaimed);
  const InforEnemy& enemy = Config().Enemy(page.id);
  // HasQuest must be asked first, since a goal of 0 would be met with no kills. Kills aren't used
  // up by a claim: with goals 10, 20 and 30, 25 kills make the first two steps ready.
  return ClaimState(enemy.HasQuest() && EnemyQuest(page.id) >= enemy.quest.at(step), isClaimed);
}

std::shared_ptr<BasePackage> InforEnemyController::ClaimReward(const InforBase& page, int step) {
  if (State(page, step) != EClaimState::Avaiable) return nullptr;
  const std::shared_ptr<BasePackage> reward = page.RewardClaim(step);
  // The package is made before anything is marked, so a step that yields none isn't used up.
  if (!reward) return nullptr;
  // Marked and saved before the reward is received, so another call for this step finds it claimed
  // and gives nothing. The events come last, when listeners can read the finished state.
  Of(page.group).claimed[page.id][step] = true;
  SaveMarks(page.group);
  reward->Receive(PlacementLog::InforEnemy);
  Player::Instance->SaveData();
  CallEventCheckNotiIcon();
  SetClaimNoti.Raise();
  return reward;
}

// --- Dots

bool InforEnemyController::HasDot(const InforBase& page) const {
  // OTHER never gets past the State test, so the enemy lookup below sees only ids of enemies.
  for (int step = 0; step < INFOR_STEPS; ++step)
    if (State(page, step) == EClaimState::Avaiable &&
        (page.group == BOSS || EnemyQuest(page.id) > Config().Enemy(page.id).quest[step]))
      return true;
  return CheckNoti(page);
}

bool InforEnemyController::CheckNotiBig(EInforTypeChoice group) const {
  for (int id = 0; id < Config().Max(group); ++id)
    if (const InforBase* page = Config().Infor(group, id); page && HasDot(*page)) return true;
  return false;
}

bool InforEnemyController::CheckAllNoti() const {
  return std::ranges::any_of(INFOR_GROUPS, [this](EInforTypeChoice group) { return CheckNotiBig(group); });
}

void InforEnemyController::CallEventCheckNotiIcon() {
  // The first event carries the answer for the whole book. The second carries nothing, so its
  // listeners have to ask for their own group.
  ShowIconNoti.Raise(CheckAllNoti());
  SetBigNoti.Raise();
}

}  // namespace ZD
