// The rows of UIDailyPackPopup. Each shows the pack of its kind that its controller has now.
#pragma once

#include "game/data/ids/shop_ids.h"
#include "game/shop/offers/offer_cell.h"

namespace ZD {

class PeriodPackController;

class TimedPackItem : public OfferCell {
 public:
  virtual void ShowPack() = 0;
  void Fields(engine::FieldList& f) override;

 protected:
  void LoadState(const std::string& titleKey, const Offer& offer);
  void ShowPackOf(const PeriodPackController& period);

  EDailyPackType packType = EDailyPackType::SUPPORT;
};

class UIDailyPackItem : public TimedPackItem {
 public:
  void ShowPack() override;
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void ShowAdsCooldown();
  void BtnWatchAdClicked();

  engine::Ref<engine::Object> btnWatchAd, btnAdsCooldown;  // of the support pack
  engine::Ref<engine::Label> textAdsCooldown;
};

class UIWeeklyPackItem : public TimedPackItem {
 public:
  void ShowPack() override;
};

class UIMonthlyPackItem : public TimedPackItem {
 public:
  void ShowPack() override;
};

}  // namespace ZD
