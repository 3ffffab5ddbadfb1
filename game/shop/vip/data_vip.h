// The VIP programme's table: its levels, the two ways to points that cost nothing, and what purchases bring.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"
#include "game/shop/vip/vip_benefit.h"

namespace engine {
class Picture;
}

namespace ZD {

struct ElementDataVip {
  int Require = 0;  // points in all
  Package FirstReward, DailyReward;
  engine::Map<TypeVipBenefit, float> DataVipBenefit;  // all of this level, as they are shown; 5 is 5 %
  void Fields(engine::FieldList& f);
};

struct ElementDataVipAds {
  int RequireAds = 0;  // videos watched today
  int vippoint = 0;
  void Fields(engine::FieldList& f);
};

struct ElementDataVipLogin {
  int day = 0, vippoint = 0, cash = 0;
  void Fields(engine::FieldList& f);
};

// Levels count from 1. For a level or a row that isn't there comes the first.
class DataVip {
 public:
  int GetCurrentVip(int point) const;

  const std::vector<ElementDataVip>& GetAllDataVip() const { return dataVip; }
  const std::vector<ElementDataVipAds>& GetAllDataVipAds() const { return dataVipAds; }
  const std::vector<ElementDataVipLogin>& GetAllDataVipLogin() const { return dataVipLogin; }
  const ElementDataVip& GetDataVip(int vip) const;
  const ElementDataVipAds& GetDataVipAds(int index) const;
  const ElementDataVipLogin& GetDataVipLogin(int index) const;

  float GetValueBenefit(TypeVipBenefit kind, int vip) const;  // 0 for a level without it
  static std::string GetDesBenefit(TypeVipBenefit kind, const std::string& value);
  engine::Asset<engine::Picture> GetSpriteVipBenefit(TypeVipBenefit kind) const;
  engine::Asset<engine::Picture> GetSpriteVipIcon(int vip) const;
  int GetVipPointByPack(const std::string& packID) const;

  void Fields(engine::FieldList& f);

 private:
  std::vector<ElementDataVip> dataVip;
  std::vector<ElementDataVipAds> dataVipAds;
  std::vector<ElementDataVipLogin> dataVipLogin;
  std::vector<std::string> spriteVipBenefit, spriteVipIcon;  // paths: a picture loads when a screen shows it
  engine::Map<std::string, int> dataVipIap;
};

namespace Tables {
extern Table<DataVip> dataVip;
}

}  // namespace ZD
