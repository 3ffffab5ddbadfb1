/*
 * Gets a picture from the copy on disk if that is fresh enough, and otherwise from the web. A good
 * answer replaces the copy; after a bad one the old copy serves, whatever its age. Without a data
 * folder no copies are kept.
 */
#include "engine/net/web_pictures.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/core/world.h"
#include "engine/net/web.h"
#include "engine/store/folder.h"

namespace engine {

namespace {

namespace fs = std::filesystem;

constexpr size_t LARGEST = 2 * 1024 * 1024;
constexpr double FORGOTTEN = 30 * 24 * 3600;  // seconds after which a copy that nobody asked for is deleted

// In seconds; none when there is no such file.
std::optional<double> AgeOf(const fs::path& file) {
  std::error_code missing;
  std::chrono::duration<double> age = fs::file_time_type::clock::now() - fs::last_write_time(file, missing);
  return missing ? std::nullopt : std::optional(age.count());
}

Asset<Picture> ReadCopy(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return Asset<Picture>(Picture::FromBytes({std::istreambuf_iterator<char>(in), {}}));
}

void WriteCopy(const fs::path& file, const std::string& bytes) {
  if (file.empty()) return;
  std::error_code ignored;
  fs::create_directories(file.parent_path(), ignored);
  // Each new copy is an occasion to sweep the folder. Age counts from the last writing, and a file
  // whose age can't be read stays.
  for (const auto& entry : fs::directory_iterator(file.parent_path(), ignored))
    if (AgeOf(entry) > FORGOTTEN) fs::remove(entry, ignored);
  std::ofstream(file, std::ios::binary) << bytes;
}

}  // namespace

void AskPicture(const std::string& url, Reply<const Asset<Picture>&> reply, double maxAge) {
  fs::path file;
  // The same url gives the same file name, without its characters having to suit a file system.
  if (!DataFolder().empty()) file = DataFolder() + "/web/" + std::to_string(std::hash<std::string>()(url));
  World& world = World::Current();
  // A copy that is fresh but can't be read as a picture falls through to the web.
  if (std::optional<double> age = AgeOf(file); age && *age < maxAge)
    if (Asset<Picture> copy = ReadCopy(file))
      return world.Part<Answers>().Post({reply, [reply, copy] { reply(copy); }});

  // Captures by value, because the answer comes after AskPicture has returned.
  const auto take = [reply, file](const WebAnswer& answer) {
    Asset<Picture> picture;
    if (answer.IsGood()) picture = Asset<Picture>(Picture::FromBytes(answer.body));
    // Only bytes that proved to be a picture are written, so an error page can't replace a good
    // copy.
    if (picture)
      WriteCopy(file, answer.body);
    else
      picture = ReadCopy(file);
    reply(picture);
  };
  world.Part<Web>().Ask({.url = url, .size = LARGEST}, {reply, take});
}

}  // namespace engine
