// All that the shared windows and widgets ask of features. A feature answers with a Binding in its own folder; whoever
// may include a window's header calls Open<T> instead.
#pragma once

#include "game/ui/late_bound.h"

namespace ZD {

class UIResourceItem;
enum class ECaptain;
enum class ESkinCaptain;
enum class EVehicleId;

enum class EShopArea { Cash, Coin, Pack, ADN, Chest };

namespace Openers {

// What a tap on a reward's cell tells.
inline LateBound<void(const UIResourceItem&)> ShowUiInfoItem, ShowUiInfoEquip;

inline LateBound<void(EVehicleId)> ShowPopupNewCar;
inline LateBound<void()> ShowSelectVehiclePopup, ShowFuseDialog;

inline LateBound<void(ECaptain)> ShowUINewCaptain;
inline LateBound<void(ECaptain, ESkinCaptain)> ShowUIReceiveSkinCaptain;

inline LateBound<void()> OpenPopupMiniShop;

inline LateBound<void(EShopArea, bool isAnimated)> SnapShopTo;

// A VIP level that came with the rewards gets its popup.
inline LateBound<void()> AfterRewardPopup;

// The supply pack or the equipment pack, when it is its turn.
inline LateBound<void()> OfferPackAfterDefeat;

// Behind the login gate.
inline LateBound<void()> OpenUIPopupBuyMoreGas;

inline LateBound<void(int page)> BottomBarTabChanged;

inline LateBound<void()> ChoicePageResource;

inline LateBound<void()> OpenUIProgresstionMap;

// A guided step is on the screen, or waits there behind a window: nothing else opens by itself.
inline LateBound<bool()> IsShowTutorials;
// The guided step covers all but its own control.
inline LateBound<bool()> IsGuideCovering;

// True when the chat's panel has taken the key.
inline LateBound<bool()> ChatBack;

}  // namespace Openers

}  // namespace ZD
