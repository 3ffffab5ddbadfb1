/*
 * Sets the look of the image on its own object from the watched question; with no question the
 * look is normal.
 */
#include "game/ui/widgets/affordable.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"

namespace ZD {

static const engine::Registered<Affordable> registered;

void Affordable::OnLateFrame() {
  object.Need<engine::Image>().look = !canPay || canPay() ? engine::ELook::Normal : engine::ELook::Grey;
}

}  // namespace ZD
