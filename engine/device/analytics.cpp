#include "engine/device/analytics.h"

#include <chrono>
#include <ctime>
#include <filesystem>
#include <iomanip>

#include "engine/core/world.h"
#include "engine/device/device.h"
#include "engine/device/report_file.h"
#include "engine/device/service.h"
#include "engine/store/folder.h"

namespace engine {

namespace {

constexpr uintmax_t LARGEST_FILE = 1024 * 1024;

std::string EventText(const std::string& event, const Data::Members& parameters) {
  return parameters.empty() ? event : event + " " + ToJson(Data(parameters));
}

class LocalAnalytics : public Analytics {
 public:
  explicit LocalAnalytics(World& world) : file(world.Part<ReportFile>()) {}
  void Check(Reply<bool> reply) override {
    World::Current().Part<Answers>().Post([reply] { reply(true); });
  }
  void Log(const std::string& event, const Data::Members& parameters) override {
    file.Write("event", EventText(event, parameters));
  }
  void SetUser(const std::string& property, const std::string& value) override {
    file.Write("player", property + " = " + value);
  }
  std::string InstanceId() const override { return Service<Device>().Id(); }

 private:
  ReportFile& file;
};

class LocalCrashReports : public CrashReports {
 public:
  explicit LocalCrashReports(World& world) : file(world.Part<ReportFile>()) {}
  void Log(const std::string& line) override { file.Write("crash", line); }
  void LogException(const std::string& what) override { file.Write("crash", "exception: " + what); }
  void SetUserId(const std::string& id) override { file.Write("crash", "player " + id); }

 private:
  ReportFile& file;
};

class LocalAttribution : public Attribution {
 public:
  explicit LocalAttribution(World& world) : file(world.Part<ReportFile>()) {}
  void Log(const std::string& event, const Data::Members& parameters) override {
    file.Write("attribution", EventText(event, parameters));
  }
  void LogAdRevenue(const std::string& network, double dollars, const Data::Members& parameters) override {
    file.Write("attribution", EventText("ad revenue " + network + " " + std::to_string(dollars), parameters));
  }
  std::string DeviceId() const override { return Service<Device>().Id(); }

 private:
  ReportFile& file;
};

}  // namespace

ReportFile::ReportFile(World&) {
  if (DataFolder().empty()) return;
  std::string path = DataFolder() + "/reports.log";
  std::error_code missing;
  if (uintmax_t size = std::filesystem::file_size(path, missing); !missing && size > LARGEST_FILE)
    std::filesystem::rename(path, DataFolder() + "/reports.old.log", missing);
  file.open(path, std::ios::app);
}

void ReportFile::Write(std::string_view kind, const std::string& text) {
  if (!file.is_open()) return;
  std::time_t now = std::time(nullptr);
  file << std::put_time(std::gmtime(&now), "%F %T ") << kind << ": " << text << std::endl;
}

std::unique_ptr<Analytics> Analytics::MakeLocal(World& world) { return std::make_unique<LocalAnalytics>(world); }
std::unique_ptr<CrashReports> CrashReports::MakeLocal(World& world) {
  return std::make_unique<LocalCrashReports>(world);
}
std::unique_ptr<Attribution> Attribution::MakeLocal(World& world) { return std::make_unique<LocalAttribution>(world); }

}  // namespace engine
