#include "game/captains/ui/upgrade_texts.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/render/particles.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/affordable.h"

namespace ZD {

bool IsDoneOrTell(ERaise answer, EResourceCaptain kind) {
  if (answer == ERaise::LacksRank) ShowNotify(engine::Translate("lb_not_enough_rank_skill_captain"));
  if (answer == ERaise::LacksResource) ShowPopupNotEnoughCaptainResource(kind);
  if (answer == ERaise::LacksCoin || answer == ERaise::LacksCash)
    ShowPopupNotEnoughCurrency(answer == ERaise::LacksCash);
  return answer == ERaise::Done;
}

void GreyWhileShort(const engine::Object& buttons, bool hasKind, int coins) {
  std::vector<Affordable*> found;
  buttons.Collect(found, true);
  for (Affordable* button : found)
    button->Watch([hasKind, coins] { return hasKind && Player::Instance->Coin() >= coins; });
}

void Celebrate(engine::ParticleSystem& sparks) {
  sparks.object.SetActive(true);
  sparks.Play();
}

}  // namespace ZD
