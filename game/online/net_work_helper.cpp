/*
 * Fetches a web picture or serves its stored copy, by telling the engine how old the copy may be.
 */
#include "game/online/net_work_helper.h"

#include "engine/net/web_pictures.h"
#include "game/core/network_checker.h"
#include "game/data/config/lever.h"

namespace ZD::NetWorkHelper {

static constexpr Lever<float> FRESH_MINUTES{ESource::Dictionary, "download_cached_time", 2880};

void DownloadOrCache(const std::string& url, engine::Reply<const engine::Asset<engine::Picture>&> show, bool force) {
  // The network is tested first, so offline even `force` leaves the copy usable. The default comes
  // to 2880 * 60 = 172800 seconds, two days.
  const double freshSeconds = !NetworkChecker::HasInternet() ? HUGE_VAL : force ? 0 : FRESH_MINUTES() * 60.0;
  auto showAny = [show](const engine::Asset<engine::Picture>& picture) {
    if (picture) show(picture);
  };
  engine::AskPicture(url, {show, showAny}, freshSeconds);
}

}  // namespace ZD::NetWorkHelper
