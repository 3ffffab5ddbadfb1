/*
 * Turns a path or bytes into a picture whose size is known at once and whose pixels follow later.
 * The constructor has the drawing prepared for the disk cache; the first Find for a look orders a
 * job, waits as long as patience lasts, and Take moves the finished pixels into the atlas. Copies
 * and jobs carry the atlas version they belong to, so a new version makes them stale and Find
 * orders again. The list of unfinished pictures and the patience are shared without a lock, so one
 * thread has to do all this.
 */
#include "engine/render/picture.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <tuple>
#include <vector>

#include "engine/core/log.h"
#include "engine/render/picture_maker.h"
#include "engine/render/screen.h"
#include "engine/render/svg_check.h"
#include "engine/time/format.h"

namespace engine {
namespace {

const char* PLACEHOLDER =
    "<svg viewBox='0 0 100 100'><path fill='#ff00d0' d='M0 0h100v100H0z'/>"
    "<path fill='#ffee00' d='M0 0h50v50H0zM50 50h50v50H50z'/></svg>";

// Bare pointers, which the destructor must erase. A picture enters once for each order, so one
// with two looks in the making stands here twice.
std::vector<const Picture*>& Unfinished() {
  static auto& pictures = *new std::vector<const Picture*>;  // the last pictures go after all other static objects
  return pictures;
}

// Seconds that the calls of Find may still wait, together; it may end slightly below 0, which
// counts as none.
double patience = 0;

// Shrinks what is too large for a page, keeping its shape: with pages of 1024 and a scale of 1,
// 2044 by 1022 becomes 1022 by 511. The 2 pixels taken off are for the edge that the maker adds.
std::pair<int, int> PixelsOf(Vec2 size) {
  const float most = static_cast<float>(Atlas::Current().PageSize() - 2);
  const float scale = std::min({Screen::Current().PixelsPerUnit(), most / size.x, most / size.y});
  return {std::max(1, int(std::lround(size.x * scale))), std::max(1, int(std::lround(size.y * scale)))};
}

}  // namespace

Picture::Picture(std::shared_ptr<const PictureSource> source, float scale)
    : source(source), size(source->root.size * scale), pivot(source->root.pivot * scale), border(source->root.border) {
  for (float* edge : {&border.left, &border.bottom, &border.right, &border.top}) *edge *= scale;
  if (!Atlas::Current().IsOpen()) return;
  const auto [width, height] = PixelsOf(size);
  Prepare(source, width, height);
}

// A region of an older atlas version isn't given back, for the present atlas never handed it out.
// A worker still drawing keeps its job alive by its own pointer.
Picture::~Picture() {
  std::erase(Unfinished(), this);
  for (const Copy& copy : copies)
    if (copy.version == Atlas::Current().Version()) Atlas::Current().GiveBack(copy.region);
}

std::shared_ptr<Picture> Picture::Load(const std::string& path) {
  auto source = std::make_shared<PictureSource>();
  // The whole path, with "@3", names the cache file, so each scale of a drawing keeps its own.
  source->path = path;
  // Without an '@', find gives npos and the minimum makes it the whole length. A scale that is no
  // number counts as 1.
  const size_t end = std::min(path.find('@'), path.size());
  const float scale = end < path.size() ? ParseFloat(path.substr(end + 1)).value_or(1) : 1;
  if (!ReadAsset("art/" + path.substr(0, end) + ".svg", source->bytes)) return nullptr;
  if (!ReadSize(*source)) {
    LogError("art/" + path + ".svg: no drawing with a size (viewBox=\"0 0 width height\")");
    return FromBytes(PLACEHOLDER);
  }
  if (std::string undrawn = UndrawnIn(source->bytes); !undrawn.empty())
    LogError("art/" + path + ".svg: " + undrawn + " is not drawn");
  return std::shared_ptr<Picture>(new Picture(source, scale));
}

std::shared_ptr<Picture> Picture::FromBytes(std::string bytes) {
  auto source = std::make_shared<PictureSource>();
  source->bytes = std::move(bytes);
  if (!ReadSize(*source)) return nullptr;
  return std::shared_ptr<Picture>(new Picture(source));
}

const Picture* Picture::Shown(const Asset<Picture>& asset) {
  if (asset || asset.Path().empty()) return asset.Get();
  static const std::shared_ptr<Picture> placeholder = FromBytes(PLACEHOLDER);
  return placeholder.get();
}

void Picture::Order(ELook look) const {
  auto job = std::make_shared<PictureJob>();
  job->source = source;
  job->look = look;
  job->version = Atlas::Current().Version();
  std::tie(job->width, job->height) = PixelsOf(size);
  copies[size_t(look)].job = job;
  Unfinished().push_back(this);
  engine::Order(std::move(job));
}

// Puts the pixels of a finished job into the atlas. One that was made for another resolution is forgotten.
bool Picture::Take(Copy& copy) const {
  if (!copy.job || !copy.job->isDone) return false;
  // Taking the job out empties copy.job even if the job proves stale; Find and Pending rely on
  // that to see that nothing is under way.
  auto job = std::move(copy.job);
  if (job->version != Atlas::Current().Version()) return false;
  if (job->isBroken) LogOnce(ELog::Error, "the picture '" + source->path + "' can't be drawn");
  copy.region = Atlas::Current().Add(std::move(job->pixels));
  copy.version = job->version;
  return true;
}

const Region* Picture::Find(ELook look) const {
  Copy& copy = copies[size_t(look)];
  if (copy.version == Atlas::Current().Version()) return &copy.region;
  if (!Atlas::Current().IsOpen()) return nullptr;
  if (!copy.job || copy.job->version != Atlas::Current().Version()) Order(look);
  // The time really spent is taken off, so many missing pictures can't each hold up the frame for
  // the full patience.
  if (!copy.job->isDone && patience > 0) {
    auto begin = std::chrono::steady_clock::now();
    WaitFor(*copy.job, patience);
    patience -= std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  }
  return Take(copy) ? &copy.region : nullptr;
}

int Picture::Pending() {
  std::erase_if(Unfinished(), [](const Picture* picture) {
    bool isDone = true;
    // &= goes on after a copy that isn't done, so the others are still taken. The last test counts
    // a stale job, which Take has just dropped, as done.
    for (Copy& copy : picture->copies) isDone &= !copy.job || picture->Take(copy) || !copy.job;
    return isDone;
  });
  return static_cast<int>(Unfinished().size());
}

// Concerns the preparations for the disk cache, not ordered jobs, and leaves patience as it was.
bool Picture::AreAllMade() { return WaitForPrepared(patience); }

void Picture::SetPatience(double seconds) { patience = seconds; }

}  // namespace engine
