#include "engine/device/device.h"

#include <SDL_clipboard.h>
#include <SDL_cpuinfo.h>
#include <SDL_error.h>
#include <SDL_locale.h>
#include <SDL_misc.h>
#include <SDL_platform.h>
#include <SDL_stdinc.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <boost/uuid/name_generator_sha1.hpp>
#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>
#include <fstream>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/net/web.h"
#include "engine/store/folder.h"

namespace engine {

namespace {

std::string FirstLine(const std::string& file) {
  std::ifstream stream(file);
  std::string line;
  std::getline(stream, line);
  return line;
}

// The system's own number must not leave the device, so the game has one made from it.
std::string MakeId() {
  std::string machine = FirstLine("/etc/machine-id");
  if (!machine.empty()) return to_string(boost::uuids::name_generator_sha1(boost::uuids::ns::oid())("game:" + machine));
  std::string file = DataFolder() + "/device.id";
  std::string id = DataFolder().empty() ? "" : FirstLine(file);
  if (!id.empty()) return id;
  id = to_string(boost::uuids::random_generator()());
  if (!DataFolder().empty()) std::ofstream(file) << id << "\n";
  return id;
}

std::string SystemName() {
  std::ifstream release("/etc/os-release");
  for (std::string line; std::getline(release, line);)
    if (line.starts_with("PRETTY_NAME=\"")) return line.substr(13, line.size() - 14);
  return SDL_GetPlatform();
}

class Desktop : public Device {
 public:
  explicit Desktop(World& world) : answers(world.Part<Answers>()), id(MakeId()), system(SystemName()) {}

  int MemoryMb() const override { return SDL_GetSystemRAM(); }
  std::string Language() const override {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    std::string language;
    if (locales && locales->language) language = locales->language;
    if (locales && locales->country) language += "_" + std::string(locales->country);
    SDL_free(locales);
    return language;
  }
  std::string Model() const override {
    std::string model = FirstLine("/sys/class/dmi/id/product_name");
    return model.empty() ? "desktop" : model;
  }
  std::string System() const override { return system; }
  std::string Id() const override { return id; }
  std::string AdvertisingId() const override { return {}; }
  bool IsOnline() const override {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    bool online = false;
    for (ifaddrs* one = all; one; one = one->ifa_next)
      online |= one->ifa_addr && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(all);
    return online;
  }

  void CopyText(const std::string& text) override {
    if (SDL_SetClipboardText(text.c_str()) != 0) LogWarning(std::string("no clipboard: ") + SDL_GetError());
  }
  bool OpenLink(const std::string& link) override {
    for (const char* scheme : {"https://", "http://", "mailto:"})
      if (link.starts_with(scheme)) return SDL_OpenURL(link.c_str()) == 0;
    return false;
  }
  void Share(const std::string&, const std::string& text) override { CopyText(text); }
  void AskForReview(Reply<bool> reply) override {
    answers.Post([reply] { reply(false); });
  }

 private:
  Answers& answers;
  std::string id, system;
};

}  // namespace

std::unique_ptr<Device> Device::MakeLocal(World& world) { return std::make_unique<Desktop>(world); }

std::string MailLink(std::string_view address, std::string_view subject, std::string_view text) {
  return "mailto:" + std::string(address) + "?subject=" + EscapeUrl(subject) + "&body=" + EscapeUrl(text);
}

}  // namespace engine
