/*
 * Holds the VIP table and answers questions about it by points, level, row or product. Levels
 * count from 1 while the rows count from 0, so the getters by level subtract one. Most lookups go
 * through RowOrFirst, which falls back to the first row; GetValueBenefit checks the level itself,
 * as a benefit mustn't come from that fallback.
 */
#include "game/shop/vip/data_vip.h"

#include <algorithm>

#include "engine/language/language.h"
#include "engine/render/picture.h"

namespace ZD {

Table<DataVip> Tables::dataVip("Vip/DataVip");

// With five rows, index 7 or -1 gives row 0. An empty list has no first row, and at() throws.
template <class T>
static const T& RowOrFirst(const std::vector<T>& rows, int index) {
  return rows.at(index >= 0 && index < std::ssize(rows) ? index : 0);
}

void ElementDataVip::Fields(engine::FieldList& f) {
  f("Require", Require)("FirstReward", FirstReward)("DailyReward", DailyReward)("DataVipBenefit", DataVipBenefit);
}
void ElementDataVipAds::Fields(engine::FieldList& f) { f("RequireAds", RequireAds)("vippoint", vippoint); }
void ElementDataVipLogin::Fields(engine::FieldList& f) { f("day", day)("vippoint", vippoint)("cash", cash); }

void DataVip::Fields(engine::FieldList& f) {
  f("dataVip", dataVip)("dataVipAds", dataVipAds)("dataVipLogin", dataVipLogin);
  f("spriteVipBenefit", spriteVipBenefit)("spriteVipIcon", spriteVipIcon)("dataVipIap", dataVipIap);
}

// The position of the first level still out of reach equals the number of levels reached, so the
// rows must rise by Require. With 100 and 300, 99 points give 0, 100 give 1 and 300 give 2, the
// end of the list.
int DataVip::GetCurrentVip(int point) const {
  const auto next = std::ranges::find_if(dataVip, [=](const ElementDataVip& level) { return level.Require > point; });
  return static_cast<int>(next - dataVip.begin());
}

const ElementDataVip& DataVip::GetDataVip(int vip) const { return RowOrFirst(dataVip, vip - 1); }
const ElementDataVipAds& DataVip::GetDataVipAds(int index) const { return RowOrFirst(dataVipAds, index); }
const ElementDataVipLogin& DataVip::GetDataVipLogin(int index) const { return RowOrFirst(dataVipLogin, index); }

float DataVip::GetValueBenefit(TypeVipBenefit kind, int vip) const {
  // Without this test level 0 would fall back to the first row and get the benefits of level 1.
  if (vip <= 0 || vip > std::ssize(dataVip)) return 0;
  const float* value = GetDataVip(vip).DataVipBenefit.Find(kind);
  return value ? *value : 0;
}

std::string DataVip::GetDesBenefit(TypeVipBenefit kind, const std::string& value) {
  // The kind's number ends the key: GOLD_BONUS_PERCENT is 5 and asks for lb_des_vip_benefit_5.
  return engine::Translate("lb_des_vip_benefit_" + std::to_string(static_cast<int>(kind)), value);
}

engine::Asset<engine::Picture> DataVip::GetSpriteVipBenefit(TypeVipBenefit kind) const {
  return engine::Asset<engine::Picture>(RowOrFirst(spriteVipBenefit, static_cast<int>(kind)));
}
// Level 0 asks for row -1 and so gets the badge of level 1.
engine::Asset<engine::Picture> DataVip::GetSpriteVipIcon(int vip) const {
  return engine::Asset<engine::Picture>(RowOrFirst(spriteVipIcon, vip - 1));
}

int DataVip::GetVipPointByPack(const std::string& packID) const {
  // A product that isn't in the table brings no points.
  const int* points = dataVipIap.Find(packID);
  return points ? *points : 0;
}

}  // namespace ZD
