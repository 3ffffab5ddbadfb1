/*
 * Folds a reward into a list by trying six kinds on each entry in turn and stopping at the first
 * match; a reward of another kind is appended even when the list has one like it.
 */
#include "game/data/rewards/join.h"

#include "game/data/rewards/reward_kinds.h"

namespace ZD {

template <class T, class Sort>
static bool Raise(BasePackage& there, const BasePackage& more, Sort sort) {
  T* a = dynamic_cast<T*>(&there);
  const T* b = dynamic_cast<const T*>(&more);
  // Both must be a T of one sort: 100 Coin and 50 Coin become 150, but Coin and Cash stay apart.
  if (!a || !b || sort(*a) != sort(*b)) return false;
  a->quantity += b->quantity;
  return true;
}

void Join(PackageList& rewards, const BasePackage& more) {
  for (const auto& there : rewards)
    if (Raise<CurrencyPackage>(*there, more, [](auto& p) { return p.type; }) ||
        Raise<PointPackage>(*there, more, [](auto& p) { return p.point; }) ||
        Raise<TitaniumPackage>(*there, more, [](auto&) { return 0; }) ||
        Raise<ScrollPackage>(*there, more, [](auto& p) { return p.scroll; }) ||
        Raise<CaptainPiecePackage>(*there, more, [](auto& p) { return p.typePiece; }) ||
        Raise<ResourceCaptainPackage>(*there, more, [](auto& p) { return p.eResource; }))
      return;
  rewards.push_back(more.Copy());
}

}  // namespace ZD
