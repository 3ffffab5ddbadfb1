/*
 * Holds the rules behind the avatar quests, made from a quest's text by GetBaseQuest. Level quests
 * judge a single won battle, zone totals add up a count over battles, and zone record quests keep
 * an entry for each level. Those that last longer than a battle turn their progress into text and
 * read it back after a restart. The completion checks also ask MapController which levels are won,
 * so a battle's result must be saved there before the battle is counted here.
 */
#include "game/garage/profile/avatar_quests.h"

#include <array>
#include <climits>

#include "engine/core/by_enum.h"
#include "game/data/config/game_config_manager.h"
#include "game/garage/profile/quest_text.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

constexpr int LEVELS = GameConfigManager::MAX_LEVEL_ZONE;

// One level that is not completed on this difficulty is enough for a no.
bool IsZoneWon(int zone, EModeCampaign mode) {
  for (int level = 1; level <= LEVELS; ++level)
    if (!MapController::Current().IsCompleteLevel(level, zone, mode)) return false;
  return true;
}

// --- One level, won in a certain way

class LevelQuest : public BaseAvatarQuestType {
 protected:
  void Init(const QuestText& text) override {
    zone = text.ZoneOfLevel();
    level = text.LevelInZone();
    mode = text.Mode();
  }
  // The battle must be won on the exact level, zone and difficulty, and the map must have that
  // level as completed. Being final, it keeps these conditions for each kind below, which adds its
  // own in IsMet.
  bool IsComplete(const QuestBattle& battle) final {
    return battle.isWin && battle.level == level && battle.zone == zone && battle.mode == mode &&
           MapController::Current().IsCompleteLevel(level, zone, mode) && IsMet(battle);
  }
  virtual bool IsMet(const QuestBattle& battle) const = 0;

 private:
  int zone = 0, level = 0;
  EModeCampaign mode{};
};

// Compares something with one entry of its text.
class MeasuredQuest : public LevelQuest {
 protected:
  // Only the pointer is kept, so the entry must be a string that lives as long as the quest, as
  // the literals below do.
  explicit MeasuredQuest(const char* entry) : entry(entry) {}
  void Init(const QuestText& text) override {
    LevelQuest::Init(text);
    require = text.Real(entry);
    eCompare = text.Compare();
  }
  bool Holds(float measured) const { return Helper::CompareConditional(measured, require, eCompare); }

 private:
  const char* entry;
  float require = 0;
  ECompare eCompare{};
};

struct AvatarQuest_CompleteLevel_NotEquipment : LevelQuest {
  // Asks what is worn when the battle is counted, not when it began.
  bool IsMet(const QuestBattle&) const override { return !Player::Instance->HasEquipmentWearing(); }
};

struct AvatarQuest_CompleteLevel_NoRevival : LevelQuest {
  bool IsMet(const QuestBattle& battle) const override { return battle.revivals == 0; }
};

// The start of a battle clears the flag, a skill taken sets it, and the end reads it. The flag is
// not saved: a rule freshly loaded holds true and refuses until a new battle has begun. The value
// passed to UpdateProgress does not matter.
struct AvatarQuest_CompleteLevel_NoSkill : LevelQuest {
  void CheckProgressQuest(const QuestBattle&) override { receiveSkill = false; }
  void UpdateProgress(int) override { receiveSkill = true; }
  bool IsMet(const QuestBattle&) const override { return !receiveSkill; }
  bool receiveSkill = true;  // nobody knows any more, when the game was closed between the battle and its window
};

struct AvatarQuest_CompleteLevel_KillEnemy : MeasuredQuest {
  AvatarQuest_CompleteLevel_KillEnemy() : MeasuredQuest("Quantity") {}
  bool IsMet(const QuestBattle& battle) const override { return Holds(battle.kills); }
};

struct AvatarQuest_CompleteLevel_TimingPlay : MeasuredQuest {
  AvatarQuest_CompleteLevel_TimingPlay() : MeasuredQuest("Time") {}
  bool IsMet(const QuestBattle& battle) const override { return Holds(battle.seconds); }
};

struct AvatarQuest_CompleteLevel_PlayerPercentHp : MeasuredQuest {
  AvatarQuest_CompleteLevel_PlayerPercentHp() : MeasuredQuest("Percent") {}
  bool IsMet(const QuestBattle& battle) const override { return Holds(battle.hpShare); }
};

struct AvatarQuest_CompleteLevel_NoRevival_PlayerPercentHp : AvatarQuest_CompleteLevel_PlayerPercentHp {
  bool IsMet(const QuestBattle& battle) const override { return battle.revivals == 0 && Holds(battle.hpShare); }
};

// --- A sum over all battles of a zone, won or lost

template <int QuestBattle::*counted>
class ZoneTotalQuest : public BaseAvatarQuestType {
  // Level and difficulty are not asked for; the zone alone decides which battles count.
  void Init(const QuestText& text) override {
    zone = text.Whole("Zone");
    require = text.Whole("Quantity");
  }
  void GetProgress(std::string_view saved) override { engine::FromJson(saved, progress); }
  std::string ProgressText() const override { return std::to_string(progress); }
  bool IsComplete(const QuestBattle& battle) override {
    if (battle.zone != zone) return false;
    // Adds in 64 bits and stops at INT_MAX, so a large total cannot wrap round to a negative one.
    // With 12000 saved, a battle worth 8000 gives 20000.
    progress = std::min<int64_t>(int64_t{progress} + battle.*counted, INT_MAX);
    return progress >= require;
  }

  int zone = 0, require = 0, progress = 0;
};

struct AvatarQuest_CompleteZone_ReceiveCoin : ZoneTotalQuest<&QuestBattle::coins> {};
struct AvatarQuest_CompleteZone_KillEnemy : ZoneTotalQuest<&QuestBattle::kills> {};

// --- A record for each level of a zone

template <class ProgressData>
class ZoneRecordQuest : public BaseAvatarQuestType {
 protected:
  ZoneRecordQuest(int levels, ProgressData first) {
    // The level of the record passed in serves as the counter, so each copy stored under "1", "2"
    // and so on carries its own number beside the starting values.
    for (first.level = 1; first.level <= levels; ++first.level) dictProgress[std::to_string(first.level)] = first;
  }
  void Init(const QuestText& text) override { zoneRequire = text.Whole("Zone"); }
  void GetProgress(std::string_view saved) override {
    decltype(dictProgress) read;
    // A text that cannot be read, or that holds no records, leaves the ones from the constructor
    // in place. A readable one replaces them as a whole.
    if (engine::FromJson(saved, read) && !read.Empty()) dictProgress = read;
  }
  std::string ProgressText() const override { return engine::ToJson(dictProgress); }
  // Null for a level without a record, which callers have to check.
  ProgressData* RecordOf(int level) { return dictProgress.Find(std::to_string(level)); }

  int zoneRequire = 0;
  engine::Map<std::string, ProgressData> dictProgress;
};

struct Rescue {
  int level = 0;
  bool isHelperPrisioner = false;
  void Fields(engine::FieldList& f) { f("level", level)("isHelperPrisioner", isHelperPrisioner); }
};

class RescueQuest : public ZoneRecordQuest<Rescue> {
 protected:
  using ZoneRecordQuest::ZoneRecordQuest;
  void Init(const QuestText& text) override {
    ZoneRecordQuest::Init(text);
    eMode = text.Mode();
  }
  bool Counts(const QuestBattle& battle) const { return battle.zone == zoneRequire && battle.mode == eMode; }
  bool AreAll(bool isRescued) const {
    for (const auto& [level, record] : dictProgress)
      if (record.isHelperPrisioner != isRescued) return false;
    return true;
  }

  EModeCampaign eMode{};
};

// Records begin as rescued, so each level has to be won once without a rescue. The start of a
// battle sets its level back to rescued, and the controller saves that at once. Leaving or losing
// the battle thus undoes an earlier clean win, and the level must be won again.
struct AvatarQuest_CompleteZone_NoHelperPrisioner_FollowMode : RescueQuest {
  AvatarQuest_CompleteZone_NoHelperPrisioner_FollowMode() : RescueQuest(LEVELS, {.isHelperPrisioner = true}) {}

  void CheckProgressQuest(const QuestBattle& battle) override {
    if (Rescue* record = RecordOf(battle.level); record && Counts(battle)) record->isHelperPrisioner = true;
  }
  bool IsComplete(const QuestBattle& battle) override {
    if (!battle.isWin || !Counts(battle)) return false;
    if (Rescue* record = RecordOf(battle.level)) record->isHelperPrisioner = battle.isHelperPrisioner;
    return IsZoneWon(zoneRequire, eMode) && AreAll(false);
  }
};

struct AvatarQuest_CompleteZone_HelperFullPrisioner_FollowMode : RescueQuest {
  // The last level has no record of its own, so there is one fewer than there are levels.
  AvatarQuest_CompleteZone_HelperFullPrisioner_FollowMode() : RescueQuest(LEVELS - 1, {}) {}

  // Lets an older save count: the zone won and the second mission done on each level but the last
  // is taken as proof, even where the records say otherwise.
  bool LoadQuest() override {
    bool hasSecondMissions = IsZoneWon(zoneRequire, eMode);
    for (int level = 1; level < LEVELS; ++level)
      hasSecondMissions &= MapController::Current().IsSuccessMission(level, zoneRequire, eMode, 1);
    return hasSecondMissions || AreAll(true);
  }
  // The last level counts for the one before. Where nobody is packed away, nobody is left behind.
  bool IsComplete(const QuestBattle& battle) override {
    if (!Counts(battle)) return false;
    // A record once set stays set, and the battle need not be won. With ten levels, a rescue in
    // level 10 marks record 9. A battle without prisoners marks its own record, except in the last
    // level, where it would wrongly speak for the one before.
    if (Rescue* record = RecordOf(std::min(battle.level, LEVELS - 1)))
      record->isHelperPrisioner |= battle.isHelperPrisioner || (!battle.hasPrisoners && battle.level < LEVELS);
    return IsZoneWon(zoneRequire, eMode) && AreAll(true);
  }
};

struct Health {
  int level = 0;
  std::array<float, 3> percentHp{};  // by difficulty
  bool isRevival = false;
  void Fields(engine::FieldList& f) { f("level", level)("percentHp", percentHp)("isRevival", isRevival); }
};

// A level's three difficulties add up, so the mean over the levels can reach 3.
struct AvatarQuest_CompleteZone_NoRevival_PlayerPercentHp : ZoneRecordQuest<Health> {
  AvatarQuest_CompleteZone_NoRevival_PlayerPercentHp() : ZoneRecordQuest(LEVELS, {}) {}

  void Init(const QuestText& text) override {
    ZoneRecordQuest::Init(text);
    percentHpRequire = text.Real("PercentHp");
  }
  void Record(const QuestBattle& battle, float hpShare, bool isRevival) {
    Health* record = RecordOf(battle.level);
    if (!record || battle.zone != zoneRequire) return;
    // The difficulty is the index, so its values must run from 0 to 2; at() throws for others. The
    // latest share replaces the old one, even a better one.
    record->percentHp.at(static_cast<int>(battle.mode)) = hpShare;
    record->isRevival = isRevival;
  }
  // Takes the share of this level and difficulty back to 0 until the battle is won. A battle that
  // is lost or left therefore lowers the mean.
  void CheckProgressQuest(const QuestBattle& battle) override { Record(battle, 0, true); }
  bool IsComplete(const QuestBattle& battle) override {
    using enum EModeCampaign;
    if (!battle.isWin || battle.zone != zoneRequire) return false;
    Record(battle, battle.hpShare, battle.revivals != 0);
    float sum = 0;
    for (const auto& [level, record] : dictProgress)
      for (float share : record.percentHp) sum += share;
    // Ten levels won with half the health on each of the three difficulties sum to 15, a mean of
    // 1.5. A level never won adds 0 but still counts in the divisor.
    return sum / dictProgress.Size() >= percentHpRequire && IsZoneWon(zoneRequire, EASY) &&
           IsZoneWon(zoneRequire, NORMAL) && IsZoneWon(zoneRequire, HARD);
  }

  float percentHpRequire = 0;
};

// --- Only the event's reward unlocks it

struct AvatarQuestJoinEvent : BaseAvatarQuestType {
  void Init(const QuestText& text) override { NameEvent = text.Text("Event"); }
  bool IsComplete(const QuestBattle&) override { return false; }
  std::string NameEvent;
};

// Gives the constructors of the different kinds one common signature, so that they fit in one
// table.
template <class Kind>
std::unique_ptr<BaseAvatarQuestType> Make() {
  return std::make_unique<Kind>();
}

// Follows the order of EAvatarQuestType. A kind that is added or moved there needs the same place
// here, or quest texts would get another kind's rule.
constexpr engine::ByEnum<EAvatarQuestType, std::unique_ptr<BaseAvatarQuestType> (*)()> KINDS({
    Make<AvatarQuest_CompleteLevel_NotEquipment>,
    Make<AvatarQuest_CompleteLevel_KillEnemy>,
    Make<AvatarQuest_CompleteLevel_PlayerPercentHp>,
    Make<AvatarQuest_CompleteLevel_NoRevival>,
    Make<AvatarQuest_CompleteLevel_TimingPlay>,
    Make<AvatarQuest_CompleteLevel_NoSkill>,
    Make<AvatarQuest_CompleteZone_NoHelperPrisioner_FollowMode>,
    Make<AvatarQuest_CompleteZone_ReceiveCoin>,
    Make<AvatarQuest_CompleteZone_NoRevival_PlayerPercentHp>,
    Make<AvatarQuest_CompleteZone_KillEnemy>,
    Make<AvatarQuest_CompleteLevel_NoRevival_PlayerPercentHp>,
    Make<AvatarQuest_CompleteZone_HelperFullPrisioner_FollowMode>,
    Make<AvatarQuestJoinEvent>,
});

}  // namespace

std::unique_ptr<BaseAvatarQuestType> BaseAvatarQuestType::GetBaseQuest(std::string_view quest,
                                                                       std::string_view progress) {
  const QuestText text(quest);
  const auto type = text.Named<EAvatarQuestType>("Type");
  if (!type) return nullptr;
  // The order matters: Init sets what the quest asks for, then the saved progress goes over the
  // starting values. Without saved progress these remain, which for some kinds differ from zero.
  std::unique_ptr<BaseAvatarQuestType> made = KINDS[*type]();
  made->questType = *type;
  made->Init(text);
  if (!progress.empty()) made->GetProgress(progress);
  return made;
}

}  // namespace ZD
