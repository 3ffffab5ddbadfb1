/*
 * Works out on loading which group of the ads test the player belongs to, from the configuration,
 * the version first installed and whether this is a tester. The result is kept in the public
 * fields for screens to read, reported and saved.
 */
#include "game/services/ads/ab_test_ads_controller.h"

#include "engine/core/fields.h"
#include "engine/core/log.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/services/analytics/analytics.h"

namespace ZD {

static const Timed<ABTestAdsController> registered;

namespace {

constexpr int FULL_ADS = 1, REDUCED_ADS = 2;

struct ConfigAdsUserNew {
  int isActiveTest = 0;  // the group that new players join
  int version = 0;       // who began with an older one takes no part
  void Fields(engine::FieldList& f) { f("isActiveTest", isActiveTest)("version", version); }
};

}  // namespace

ABTestAdsController& ABTestAdsController::Current() { return TimedControllers::Get<ABTestAdsController>(); }

void ABTestAdsController::LoadData() {
  UserInTierAdsInter = GameConfigManager::CONFIG_COUNTRY_ADS();
  ConfigAdsUserNew config;
  // With unreadable JSON the group stays at its default of 0, out of the test. UserInTierAdsInter
  // is set by then, as it doesn't depend on this text.
  if (!engine::FromJson(GameConfigManager::AB_TEST_ADS_NEW_USER(), config))
    return engine::LogOnce(engine::ELog::Warning, "the configuration of the test of ads is no JSON");
  if (GameManager::IsTesterVarlok()) config.isActiveTest = REDUCED_ADS;
  // The version is checked after the tester's group is set, so it binds testers too. With version
  // 5, a player who began with 4 gets 0 and one who began with 5 gets isActiveTest.
  TypeUser = GameConfigManager::FirstVersionInstall() < config.version ? 0 : config.isActiveTest;
  IsUserNewActive = TypeUser == REDUCED_ADS;
  // Any other value is saved below but not reported.
  if (TypeUser == FULL_ADS || TypeUser == REDUCED_ADS) Analytics::SendEventTestAdsAF(TypeUser == FULL_ADS);
  Saved<int>("Pref_Player_User_IS").Set(TypeUser);
}

}  // namespace ZD
