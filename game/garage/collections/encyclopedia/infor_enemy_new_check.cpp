/*
 * Opens encyclopedia pages when the player's vehicle enters an area of a campaign map, and
 * announces them in one popup. On entering, the listed ids are turned into pages, those not seen
 * yet are marked in the player's book, and the level's new soldiers are added to the same list.
 * The popup is set up only if that list isn't empty, so entering again is silent.
 */
#include "engine/core/layers.h"
#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/core/game_mode.h"
#include "game/core/utils/constant.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/garage/collections/encyclopedia/ui_popup_new_enemy.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// On a map that has introduced its new soldiers.
struct SoldiersIntroduced : engine::Component {};

// An area of a campaign's map. The pages that it lists open when the vehicle enters, and are announced; so are, by the
// map's first area, the soldiers without a page that the level shows first, until it is won.
class InforEnemyNewCheck : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("InforNewEnemy", InforNewEnemy)("InforNewOther", InforNewOther)("InforNewBoss", InforNewBoss);
  }
  void OnEnter(engine::Collider& other) override {
    if (IsArmed() && IsPlayer(other.object)) ShowUINewInforEnemy();
  }

 private:
  // The manager is tested first because the state is read through it. An area entered while the
  // battle is still in Ready does nothing.
  static bool IsArmed() {
    return GameplayManager::Instance && GameplayManager::Instance->State() != GameState::Ready &&
           IsMode(EModeGamePlay::CAMPAIGN);
  }
  static bool IsPlayer(const engine::Object& who) {
    // One of the three signs is enough, so a collider whose object has no BaseTank still counts by
    // its layer or tag.
    return who.Get<BaseTank>() || who.Layer() == engine::LayerNumber("PLAYER") || who.HasTag(Constant::TAG_PLAYER);
  }

  void ShowUINewInforEnemy() {
    InforEnemyController& book = InforEnemyController::Current();
    InforEnemyConfig::Pages met;
    auto meet = [&](EInforTypeChoice group, const std::vector<int>& ids) {
      for (int id : ids) {
        const InforBase* page = Tables::dataInforEnemy->Infor(group, id);
        if (!page) engine::LogWarning(object.Path() + ": the encyclopedia has no page " + std::to_string(id));
        // AddInfor marks the page at once, so an id listed twice is announced once. An id without
        // a page is only logged, and the rest of the list goes on.
        if (!page || book.IsSeen(*page)) continue;
        book.AddInfor(*page);
        met.push_back(page);
      }
    };
    meet(EInforTypeChoice::ENEMY, InforNewEnemy);
    meet(EInforTypeChoice::OTHER, InforNewOther);
    meet(EInforTypeChoice::BOSS, InforNewBoss);
    // Soldiers join after the pages and never go through AddInfor, which needs an id.
    AddNewSoldiers(met);
    if (!met.empty()) SetupBtnNewEnemy(met);
  }

  static void AddNewSoldiers(InforEnemyConfig::Pages& met) {
    engine::Object& map = MapCreator::Instance->currentMap->object;
    const int zone = Player::Instance->CurrentZone, level = Player::Instance->CurrentLevel;
    if (map.Get<SoldiersIntroduced>() || MapController::Current().IsCompleteLevel(level, zone, EModeCampaign::EASY))
      return;
    // The mark sits on the map and not on this area, so all areas of the map share it. It is set
    // even if the level has no new soldiers, which spares later areas the search.
    map.Add<SoldiersIntroduced>();
    const InforEnemyConfig::Pages soldiers = Tables::dataInforEnemy->Soldiers(zone, level);
    met.insert(met.end(), soldiers.begin(), soldiers.end());
  }

  std::vector<int> InforNewEnemy, InforNewOther, InforNewBoss;
};

static const engine::Registered<InforEnemyNewCheck> registered;

}  // namespace ZD
