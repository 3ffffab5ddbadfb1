// What the attribution service hears: most events once an installation, many only in a player's first days.
#pragma once

#include <optional>
#include <string>

namespace ZD::Analytics {

// Without `multi` it is sent only once. A `timeLimit` above 0 is the last login day on which it is.
void AppsflyerFilter(const std::string& key, bool multi, int timeLimit = 0);

// Marks of what was sent.
bool IS_Pushed(const std::string& key);
void Temp_Save(const std::string& key);

inline constexpr const char* LOGIN_RECORD = "PREF_DAILY_LOGIN_INFO_NEW";
std::optional<int> LoginDay(const char* record = LOGIN_RECORD);  // from 1; none without a readable login calendar

}  // namespace ZD::Analytics
