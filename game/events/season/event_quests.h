// The season's quests, which pay its item. Other features tell what the player has done:
//   ReportToEventQuests(E_EventQuestType::Spend_Medal, 30);
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/map.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

struct DataQuestEvent;

enum class E_EventQuestType {
  Login,
  Spend_Gas,
  Kill_Enemy_Campaign,
  Spend_Titanium,
  Open_Golden_Chest,
  Open_Sliver_Chest,
  Open_Chest_Resource,
  Spend_Cash,
  Play_Campaign,
  Spend_DogTag,
  Spend_Medal,
  Open_Captain_Chest
};

void ReportToEventQuests(E_EventQuestType kind, int amount);  // it counts while the event is open

struct EventQuestState {
  std::string quest_id;
  bool isComplete = false;  // claimed
  std::string progress;     // a number; empty is 0
  void Fields(engine::FieldList& f);
};

class BaseQuestEventType {
 public:
  static std::unique_ptr<BaseQuestEventType> GetBaseQuest(const DataQuestEvent& data);  // throws at a bad text
  virtual ~BaseQuestEventType() = default;

  E_EventQuestType questType{};
  int quantityRequire = 0;
  EventQuestState questState;

  virtual int GetProgress() const;
  virtual void UpdateProgress(int amount) = 0;
  bool IsComplete() const { return questState.isComplete || GetProgress() >= quantityRequire; }
  EClaimState State() const { return ClaimState(IsComplete(), questState.isComplete); }
};

class EventQuestExchangeController {
 public:
  void LoadData(const std::vector<DataQuestEvent>& quests);
  void SaveDataQuest() const;
  void ResetNewSeason();

  const BaseQuestEventType* Find(const DataQuestEvent& data) const;  // none before the load
  void UpdateProgressQuest(E_EventQuestType kind, int amount);
  bool CanClaimQuest() const;
  PackageList ClaimQuest(const DataQuestEvent& data);  // answers what it has given

 private:
  engine::Map<std::string, std::shared_ptr<BaseQuestEventType>> dictQuestData;
};

}  // namespace ZD
