// What the mail service sends.
#pragma once

#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/time/date.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

namespace MailStatus {
inline constexpr int NEW = 0, READ = 1;  // above that, its gifts have been taken
}
namespace MailType {
inline constexpr int UPDATE = 1, SHARE = 4;  // any other is a plain mail, with or without gifts
}

struct DataMail {
  std::string mailId;
  int status = MailStatus::NEW;
  std::string title;
  int64_t timeEnd = 0;
  int isSystemMail = 0;  // goes back with each request about it
  void Fields(engine::FieldList& f);

  engine::Date GetEndTime_UTC() const { return engine::Date::FromUnix(timeEnd); }
};

struct ListMail {
  std::vector<DataMail> data;
  void Fields(engine::FieldList& f);
};

// A pair of a reward text.
struct RewardMail {
  std::string key, value;
  int64_t number = 0;  // of one that is handed over; a mail's list of gifts has none
  void Fields(engine::FieldList& f);
};
PackageList RewardsOf(const std::vector<RewardMail>& gifts);  // in their order, without those that this version lacks

// The server hands a gift over again and again, until its number is in the save. This leaves out those that are, and
// enters the others: what it answers must be given at once.
std::vector<RewardMail> TakeNewGifts(std::vector<RewardMail> gifts);

struct UserRank {
  int RankNumber = 0;
  int64_t Score = 0;
  void Fields(engine::FieldList& f);
};

struct DataMailDetail {
  std::string sender;
  int status = MailStatus::NEW;
  std::string title, content, bannerUrl;
  std::vector<RewardMail> gifts;
  std::string link;
  int64_t timeEnd = 0;
  UserRank userRank;
  int type = 0;
  void Fields(engine::FieldList& f);
};

struct RequestDeleteMail {
  std::string mailId;
  int isSystemMail = 0;
  void Fields(engine::FieldList& f);
};

struct ResponeUpdateVersion {
  int version = 0;         // the newest
  bool isUpdated = false;  // the gifts are due, for having fetched it
  std::vector<RewardMail> gifts;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
