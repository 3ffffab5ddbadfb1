// A bundle of rewards: what a chest, a mail, a quest, an offer or the end of a battle gives. Tables write it as a
// reward text, "{Gold:500}{Silver Key:2}", or as lists by kind, { "expPackage": [ { "quantity": 50 } ] }.
#pragma once

#include <string_view>

#include "engine/core/fields.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class Package {
 public:
  Package() = default;
  // From a reward text. Unknown names and bad values are left out, as the log says.
  static Package FromText(std::string_view rewards);

  template <class T>
  T& Add(T reward) {
    auto added = std::make_shared<T>(std::move(reward));
    Add(std::shared_ptr<BasePackage>(added));
    return *added;
  }
  void Add(std::shared_ptr<BasePackage> reward) { rewards.push_back(std::move(reward)); }
  bool IsEmpty() const { return rewards.empty(); }

  // The rewards themselves in the order in which they are shown: kind by kind.
  PackageList GetAvaiablePackages() const;
  // Copies to change or to keep, for some rewards note what they gave.
  PackageList Copies() const;
  // Copies, so many times as much.
  PackageList GetAvaiablePackages(float bonus_x_times) const;
  // With random ones drawn, so that what is shown is what is given.
  PackageList GetRandomizedPackages() const;

  // Gives all of it, then saves the profile. One that can't be given is logged and skipped.
  void Receive(PlacementLog placement) const;
  void Receive(int quantityBonus, PlacementLog placement) const;

 private:
  friend struct engine::FieldFormat<Package>;
  template <class Grant>
  void ReceiveEach(Grant grant) const;
  PackageList rewards;  // as they were added
};

}  // namespace ZD

template <>
struct engine::FieldFormat<ZD::Package> {
  static void Read(ZD::Package& value, const Data& from, FieldReader& reader);
  static Data Write(const ZD::Package& value);
  static Data Schema(Data& definitions);
};
