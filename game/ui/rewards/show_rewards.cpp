/*
 * Gives rewards to the player, saves the profile and then presents them as flying icons, as cells
 * in a popup or in a window of their own. The giving functions all go through ReceiveAndSave
 * before anything is shown, because a random reward holds its drawn results only once it has been
 * given. AppendLines decides which cells a reward gets, and ShowNewCaptain whether it opens a
 * captain's window. A popup is filled first and started last with ShowRewards.
 */
#include "game/ui/rewards/show_rewards.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/data/tables/products.h"
#include "game/profile/player.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/earn_effect.h"
#include "game/ui/rewards/ui_show_reward.h"
#include "game/ui/rewards/ui_show_reward_random.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD::Utils {

template <class T>
static const T* As(const BasePackage& reward) {
  // Casting a pointer gives null for another kind, where casting the reference would throw.
  return dynamic_cast<const T*>(&reward);
}

static bool IsAnyOf(const BasePackage& reward, std::initializer_list<EPackage> kinds) {
  return std::ranges::count(kinds, reward.Kind()) > 0;
}

void ReceiveBasePackage(BasePackage* package, PlacementLog placement) {
  if (package) package->Receive(placement);
}

// One that can't be given doesn't cost the player the others.
static void ReceiveAndSave(const PackageList& packages, PlacementLog placement) {
  for (const auto& package : packages) {
    try {
      ReceiveBasePackage(package.get(), placement);
    } catch (...) {
      engine::LogException("giving a reward", nullptr);
    }
  }
  // Saved once after the loop, also when an entry threw, so that what the others gave is kept.
  Player::Instance->SaveData();
}

void ReceiveRewardBasePackageOnly(const PackageList& packages, PlacementLog placement, engine::Vec2 coinFlyPos) {
  ReceiveAndSave(packages, placement);
  for (const auto& package : packages)
    if (package) ShowFXReward(*package, coinFlyPos);
}

void ReceiveReward(ERewardType rewardType, int quantity, engine::Vec2 clickPos, PlacementLog placement) {
  const auto reward = GetBasePackage(rewardType, quantity);
  // Equipment, or a type that has no package, is neither given nor saved, and nothing flies.
  if (reward && reward->Kind() != EPackage::Equipment) ReceiveRewardBasePackageOnly({reward}, placement, clickPos);
}

void ReceiveAndShowRewardBasePackage(const PackageList& packages, PlacementLog placement, Presentation how) {
  ReceiveAndSave(packages, placement);
  ShowRewardBasePackage(packages, std::move(how));
}

void ReceiveAndShowRewardBasePackage(const PackageList& packages, PlacementLog placement, engine::Vec2 coinFlyPos) {
  ReceiveRewardBasePackageOnly(packages, placement, coinFlyPos);
  // The icons have just flown from coinFlyPos; with the animation on, closing the popup would send
  // them a second time.
  ShowRewardBasePackage(packages, {.isShowAnim = false});
}

// False when the reward has no window of its own.
static bool ShowNewCaptain(const BasePackage& reward) {
  // Away from home the answer is false for captains too, so GetUIReceiveBasePackage falls back to
  // the popup.
  if (!IsAnyOf(reward, {EPackage::Captain, EPackage::CaptainSkin}) || !UIManager::IsAtHome()) return false;
  if (const auto* captain = As<CaptainPackage>(reward)) Openers::ShowUINewCaptain(captain->eCaptain);
  if (const auto* skin = As<CaptainSkinPackage>(reward))
    Openers::ShowUIReceiveSkinCaptain(skin->eCaptain, skin->eSkinCaptain);
  return true;
}

static void AppendLines(UIShowReward& popup, const BasePackage& reward) {
  using enum EPackage;
  // Drawn scrolls get one cell per kind. While nothing is drawn yet, the random package falls
  // through to the last branch and shows as a single cell.
  if (const auto* scrolls = As<ScrollPackage>(reward); scrolls && scrolls->random && !scrolls->scrollRandom.Empty()) {
    for (const auto& [kind, count] : scrolls->scrollRandom) popup.Append(ScrollPackage(kind, count));
  } else if (const auto* pieces = As<CaptainPiecePackage>(reward); pieces && pieces->isRandom) {
    for (const auto& [captain, count] : pieces->dictCaptainRandom) popup.Append(CaptainPiecePackage(captain, count));
  } else if (!IsAnyOf(reward, {Tank, TankSkin, Avatar, Frame, Exp})) {
    // The kinds listed in the condition get no cell, though they have been given like the others.
    popup.Append(reward);
  }
}

void ShowRewardBasePackage(const PackageList& packages, Presentation how) {
  // Checked before Open, so that an empty list brings up no empty popup.
  if (packages.empty()) return;
  UIShowReward* popup = Open<UIShowReward>();
  if (!popup) return;
  for (const auto& package : packages) {
    if (!package) continue;
    AppendLines(*popup, *package);
    // The result is ignored: a captain has its cell in the popup as well as its window.
    ShowNewCaptain(*package);
  }
  // Goes after the loop, since it sizes the window and plays the cells that are there by then.
  popup->ShowRewards(std::move(how));
}

void ShowRewardOneBasePackage(const BasePackage* package, Presentation how) {
  using enum EPackage;
  // Opened before the package is looked at, so null or a kind left out below still brings up a
  // popup, without cells.
  UIShowReward* popup = Open<UIShowReward>();
  if (!popup) return;
  // Captain pieces go in whole as one cell; AppendLines would split random ones by captain.
  if (package && package->Kind() == CaptainPiece)
    popup->Append(*package);
  else if (package &&
           !IsAnyOf(*package, {Captain, CaptainSkin, LuckyChestKey, LuckyChestChest, ADNCaptain, BossTicket}))
    AppendLines(*popup, *package);
  popup->ShowRewards(std::move(how));
}

void GetUIReceiveBasePackage(const BasePackage* package) {
  // The order matters: a captain's window comes first, then the vehicle's, then the random popup,
  // and the plain popup takes what is left.
  if (!package || ShowNewCaptain(*package)) return;
  if (const auto* tank = As<TankPackage>(*package)) return Openers::ShowPopupNewCar(tank->baseID);
  const auto* scrolls = As<ScrollPackage>(*package);
  // Scrolls drawn as one single kind need no random popup and go to the plain one.
  if (scrolls && scrolls->random && !scrolls->randomSameType) {
    auto* popup = Open<UIShowRewardRandom>();
    if (!popup) return;
    AppendLines(*popup, *scrolls);
    popup->AddCanvas(120);
    popup->ShowRewards({.isShowAnim = false});
    popup->ShowFX(0);
  } else if (auto* popup = Open<UIShowReward>()) {
    // Appended directly, so a kind that AppendLines leaves out, such as an avatar, does get a cell
    // here.
    popup->Append(*package);
    popup->ShowRewards({.isShowAnim = false});
  }
}

// Each of the icons tells when it sets off; the first one is heard.
static std::function<void()> SoundOnce(const char* sound) {
  // The flag is shared because a std::function may be copied, and copies with a flag each would
  // each play the sound. The exchange returns the old value: false for the first icon, true from
  // then on.
  return [sound, isPlayed = std::make_shared<bool>(false)] {
    if (!std::exchange(*isPlayed, true)) SoundManager::PlaySoundFx(sound);
  };
}

void ShowFXReward(ERewardType rewardType, engine::Vec2 clickPos) {
  const UIManager* manager = UIManager::Current();
  if (!manager || !manager->earnEffect) return;
  // Coin's sound is the default for what isn't cash; gas flies without one, as it passes no
  // callback.
  const char* sound = rewardType == ERewardType::Cash ? SoundData::sound_GetCash : SoundData::sound_GetCoin;
  manager->earnEffect->ShowEffectEarnCurrency(clickPos, rewardType,
                                              rewardType == ERewardType::Gas ? nullptr : SoundOnce(sound));
}

// Kinds other than gas, coins and cash fall through without any effect, so callers needn't sort
// them out.
void ShowFXReward(const BasePackage& reward, engine::Vec2 clickPos) {
  if (reward.Kind() == EPackage::Gas) return ShowFXReward(ERewardType::Gas, clickPos);
  const auto* money = As<CurrencyPackage>(reward);
  if (money && money->type == EMoney::Coin) ShowFXReward(ERewardType::Coin, clickPos);
  if (money && money->type == EMoney::Cash) ShowFXReward(ERewardType::Cash, clickPos);
}

void ShowFXReward(const Package& packageFX, engine::Vec2 clickPos) {
  for (const auto& reward : packageFX.GetAvaiablePackages()) ShowFXReward(*reward, clickPos);
}

// With no products, or when the drawn one has an empty package, it is 100 cash.
std::shared_ptr<BasePackage> FakeReward() {
  const auto& products = Tables::dataInappProducts->All();
  PackageList rewards;
  if (!products.empty()) rewards = products[engine::RandomInt(0, products.size())].package.GetAvaiablePackages();
  if (rewards.empty()) return std::make_shared<CurrencyPackage>(EMoney::Cash, 100);
  return rewards[engine::RandomInt(0, rewards.size())];
}

}  // namespace ZD::Utils
