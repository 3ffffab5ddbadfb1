/*
 * Turns the reduction of one kind of upgrade into two forms: a badge that hides itself without a
 * sale, and a note for other texts.
 */
#include "game/ui/widgets/sale_badge.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/profile/upgrade_sale.h"

namespace ZD {

static const engine::Registered<SaleBadge> registered;

void SaleBadge::Fields(engine::FieldList& f) { f("txtReduce", txtReduce); }

// The reduction is a share: 0.3 becomes "30" and 0.125 becomes "12.5".
static std::string Percent(EUpgrade kind) { return engine::NumberText(UpgradeSale::Reduction(kind) * 100, "0.##"); }

void SaleBadge::Show(EUpgrade kind) {
  object.SetActive(UpgradeSale::Reduction(kind) > 0);
  txtReduce->SetText("-" + Percent(kind) + "%");
}

std::string SaleBadge::Note(EUpgrade kind) {
  if (UpgradeSale::Reduction(kind) <= 0) return "";
  return " (<color=green>" + engine::Translate("lb_reduce_sale", Percent(kind)) + "</color>)";
}

}  // namespace ZD
