#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

// The shop's cells of cash and coins, wherever the player lacks either.
class UIPopupMiniShop : public UIBase {};

static const RegisteredWindow<UIPopupMiniShop> registered{"UI/UI Popup Mini Shop"};
static const Binding opener{Openers::OpenPopupMiniShop, [] {
                              if (!FindOpen<UIPopupMiniShop>()) Open<UIPopupMiniShop>();
                            }};

}  // namespace ZD
