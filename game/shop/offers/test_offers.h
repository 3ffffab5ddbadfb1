// For tests that go through the offers at home.
#pragma once

#include "game/shop/test_shop.h"
#include "game/ui/home/home_entry.h"

namespace ZD {

struct TestOffers : TestShop {
  using TestShop::TestShop;

  static int Cash() { return Has(ECurrency::Cash); }
  static void SetCash(int cash) { Give(ECurrency::Cash, cash - Cash()); }

  // By the name of its button at home.
  static const HomeEntry& Entry(std::string_view name) {
    for (const HomeEntry* entry : HomeEntry::At(EHomePlace::Offers))
      if (entry->name == name) return *entry;
    throw std::out_of_range("no such offer");
  }
  static bool IsOffered(std::string_view name) { return Entry(name).IsShown(); }
  void Visit(std::string_view name) {
    CloseAll();
    Entry(name).open();
    world.Frames(30);
  }

  void Back() {
    world.Frames(30);
    player.Back();
    world.Frames(30);
  }
  void Buy(std::string_view button) {
    Tap(button);
    device.Pay();
    world.Frames(30);
  }
};

}  // namespace ZD
