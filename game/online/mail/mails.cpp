/*
 * Maps the records of the mail service to their field names, and turns its gifts into rewards. A
 * claim passes through TakeNewGifts first, which drops gifts already noted in the save, and then
 * through RewardsOf.
 */
#include "game/online/mail/mails.h"

#include "game/core/saved.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/package.h"
#include "game/profile/user_info.h"

namespace ZD {

static const Saved<int64_t> GIFTS_RECEIVED("GIFTS_RECEIVED_");

void DataMail::Fields(engine::FieldList& f) {
  f("mailId", mailId)("status", status)("title", title)("timeEnd", timeEnd)("isSystemMail", isSystemMail);
}
void ListMail::Fields(engine::FieldList& f) { f("data", data); }
void RewardMail::Fields(engine::FieldList& f) { f("key", key)("value", value)("number", number); }
void UserRank::Fields(engine::FieldList& f) { f("RankNumber", RankNumber)("Score", Score); }
void DataMailDetail::Fields(engine::FieldList& f) {
  f("sender", sender)("status", status)("title", title)("content", content)("bannerUrl", bannerUrl)("gifts", gifts);
  f("link", link)("timeEnd", timeEnd)("userRank", userRank)("type", type);
}
void RequestDeleteMail::Fields(engine::FieldList& f) { f("mailId", mailId)("isSystemMail", isSystemMail); }
void ResponeUpdateVersion::Fields(engine::FieldList& f) {
  f("version", version)("isUpdated", isUpdated)("gifts", gifts);
}

PackageList RewardsOf(const std::vector<RewardMail>& gifts) {
  PackageList rewards;
  for (const RewardMail& gift : gifts) {
    Package bundle;
    LoadPackage::Load(bundle, gift.key, gift.value);
    // Takes only the first package of a gift and skips one that loads to nothing, so positions in
    // the result need not match those in `gifts`.
    if (const PackageList loaded = bundle.GetAvaiablePackages(); !loaded.empty()) rewards.push_back(loaded[0]);
  }
  return rewards;
}

std::vector<RewardMail> TakeNewGifts(std::vector<RewardMail> gifts) {
  const Saved<int64_t> receipt = GIFTS_RECEIVED.Of(UserInfo::GetUserId());
  // The save holds only the highest number per user, so numbers must rise from answer to answer.
  // With 7 saved, gifts 6, 0, 9 and 8 leave 0, 9 and 8, and 9 is saved; 0 means unnumbered and
  // passes.
  std::erase_if(gifts,
                [last = receipt.Get()](const RewardMail& gift) { return gift.number > 0 && gift.number <= last; });
  for (const RewardMail& gift : gifts)
    if (gift.number > receipt.Get()) receipt.Set(gift.number);
  return gifts;
}

}  // namespace ZD
