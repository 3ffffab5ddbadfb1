// Who is made, loaded, saved and counted down when. A feature joins by a Timed<T> of one of these names; the checks
// of the sources tell of a registered name that stands in no list, and of a class of a listed name that isn't
// registered.
#pragma once

#include <initializer_list>
#include <string_view>

namespace ZD::TimedOrder {

using Names = std::initializer_list<std::string_view>;

inline constexpr Names MADE_AT_START = {"TimeFreeChestIAPController",
                                        "FreeCoinAdsController",
                                        "DailyLoginController",
                                        "WeeklyPackController",
                                        "MonthlyPackController",
                                        "DailyPackController",
                                        "SmugglePackController",
                                        "OnlineTimeRewardController",
                                        "LuckyWheelController",
                                        "TimeUnlockVehicleController",
                                        "AdsRewardManager",
                                        "ZoneRewardManager",
                                        "PackVehicleFixedContext",
                                        "EventGeneraityContext",
                                        "TimeRewardsOnlineControllerServer",
                                        "EventSaleCashController",
                                        "EventSaleIngredientController",
                                        "DiceEventController",
                                        "EventSaleCoinController",
                                        "CoinBonusCampaignController",
                                        "TimeUnlockCaptainController",
                                        "SalesProgressController",
                                        "EventInappController",
                                        "EventOpenChestController",
                                        "EventShopBlackfridayController",
                                        "VipController",
                                        "Quest7DaysController"};

// At the start and after a cloud save, without the server's time. Those of RENEWED are made anew for it.
inline constexpr Names LOADED_AT_START = {"ZoneRewardManager",    "PvpContext",           "DiceEventController",
                                          "FriendManager",        "LuckyChestController", "ABTestAdsController",
                                          "SaleUpgradeController"};
inline constexpr Names RENEWED = {"PvpContext", "FriendManager", "LuckyChestController", "ABTestAdsController",
                                  "SaleUpgradeController"};

// After each login. LoadData is PackController's InitInfo, and SupplyPackController's LoadTime.
inline constexpr Names LOADED_AT_LOGIN = {"VipController",
                                          "WeeklyPackController",
                                          "MonthlyPackController",
                                          "LuckyWheelController",
                                          "TimeRewardsOnlineControllerServer",
                                          "OnlineTimeRewardController",
                                          "SmugglePackController",
                                          "FreeCoinAdsController",
                                          "TimeFreeChestIAPController",
                                          "DailyPackController",
                                          "DailyQuestManager",
                                          "TimeUnlockVehicleController",
                                          "AdsRewardManager",
                                          "PackVehicleFixedContext",
                                          "ModeBossController",
                                          "EventSaleCashController",
                                          "EventSaleIngredientController",
                                          "DiceEventController",
                                          "MonthPackController",
                                          "EventSaleCoinController",
                                          "CoinBonusCampaignController",
                                          "PvpContext",
                                          "ModeEscortController",
                                          "EventGeneraityContext",
                                          "TimeUnlockCaptainController",
                                          "PackController",
                                          "SupplyPackController",
                                          "DailyLoginController"};
// Then, once IsLoadDataTimeClientSuccess holds.
inline constexpr Names LOADED_BEFORE_LOGIN_IS_TOLD = {"SalesProgressController", "EventInappController",
                                                      "EventOpenChestController", "EventShopBlackfridayController"};
// After OnLoginSuccess. LoadData is WorldBossController's GetInfoRequest, without a callback or the waiting overlay.
inline constexpr Names LOADED_AFTER_LOGIN_IS_TOLD = {"WorldBossController", "Quest7DaysController",
                                                     "LuckyChestController", "SaleUpgradeController"};

// When the player leaves, and before another login. SaveData is DailyLoginController's SaveRewardsLogin_7_Days alone.
// The seasonal event follows while its exchange is open, then SAVED_LAST.
inline constexpr Names SAVED = {
    "LuckyWheelController",        "OnlineTimeRewardController", "TimeRewardsOnlineControllerServer",
    "FreeCoinAdsController",       "TimeFreeChestIAPController", "TimeUnlockVehicleController",
    "CoinBonusCampaignController", "DailyLoginController"};
inline constexpr Names SAVED_LAST = {"Quest7DaysController"};

// Each second. Features compare their own times with the server's, so it matters whether they see this second's, and
// whether the next day has begun. MinusTime stands for whatever a feature calls its countdown.
inline constexpr Names TICKED_BEFORE_SERVER_TIME = {
    "ModeSurvivalController", "ModeEscortController",       "DailyLoginController", "WeeklyPackController",
    "MonthlyPackController",  "OnlineTimeRewardController", "LuckyWheelController", "ModeBossController",
    "EventGeneraityContext",  "DiceEventController",        "PVPManager",           "PvpContext"};
// MonthPackController counts the VIP pack, then the normal one.
inline constexpr Names TICKED_BEFORE_NEXT_DAY = {"TimeRewardsOnlineControllerServer",
                                                 "FreeCoinAdsController",
                                                 "TimeFreeChestIAPController",
                                                 "DailyPackController",
                                                 "DailyQuestManager",
                                                 "SmugglePackController",
                                                 "TimeUnlockVehicleController",
                                                 "PackVehicleFixedContext",
                                                 "EventSaleCashController",
                                                 "EventSaleIngredientController",
                                                 "MonthPackController",
                                                 "EventSaleCoinController",
                                                 "CoinBonusCampaignController",
                                                 "TimeUnlockCaptainController"};
inline constexpr Names TICKED_LAST = {
    "WorldBossController",  "PackController",           "SupplyPackController",           "SalesProgressController",
    "EventInappController", "EventOpenChestController", "EventShopBlackfridayController", "Quest7DaysController"};

inline constexpr std::initializer_list<Names> ALL = {
    MADE_AT_START, LOADED_AT_START, LOADED_AT_LOGIN,           LOADED_BEFORE_LOGIN_IS_TOLD, LOADED_AFTER_LOGIN_IS_TOLD,
    SAVED,         SAVED_LAST,      TICKED_BEFORE_SERVER_TIME, TICKED_BEFORE_NEXT_DAY,      TICKED_LAST};

}  // namespace ZD::TimedOrder
