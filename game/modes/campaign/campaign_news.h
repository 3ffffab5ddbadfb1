// What the campaign tells of its battles. Quests, avatars, packs and the season say in their own .cpp what they do
// then:
//   static const CampaignEnded counter([](const QuestBattle& battle) { ... });
#pragma once

#include <vector>

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "game/modes/campaign/quest_battle.h"

namespace ZD {

template <class News, class... Value>
class CampaignNews {
 public:
  using Hearer = void (*)(Value...);
  explicit CampaignNews(Hearer hearer) { Hearers().push_back(hearer); }

  static void Tell(Value... value) {
    for (Hearer hearer : Hearers()) try {
        hearer(value...);
      } catch (...) {
        engine::LogException("who follows the campaign");
      }
  }

 private:
  static std::vector<Hearer>& Hearers() {
    static std::vector<Hearer> hearers;
    return hearers;
  }
};

// The map stands. Whoever follows the battle by a component adds it to the director's object, which is handed over.
struct CampaignBegins : CampaignNews<CampaignBegins, engine::Object&> {
  using CampaignNews::CampaignNews;
};
// A battle is paid. It may be long over: ask only what is told, and not what stands on the map.
struct CampaignEnded : CampaignNews<CampaignEnded, const QuestBattle&> {
  using CampaignNews::CampaignNews;
};
// After a win: the player stands before the next level.
struct CampaignGoesOn : CampaignNews<CampaignGoesOn> {
  using CampaignNews::CampaignNews;
};

// A battle that begins again in its scene gets a new one.
template <class T>
void Renew(engine::Object& object) {
  if (T* old = object.Get<T>()) old->Destroy();
  object.Add<T>();
}

}  // namespace ZD
