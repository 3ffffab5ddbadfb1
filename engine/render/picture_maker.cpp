/*
 * Draws pictures on a few worker threads that share two queues: ordered jobs, which go first, and
 * preparations, which merely fill the cache on disk. A job reads its pixels from the cache or
 * draws and stores them, then gets its look and its edge and is marked done. The cache holds
 * premultiplied pixels in the normal look and without the edge, so one file serves the other looks
 * too. One lock guards the queues and counters but is released while drawing. Until isDone is true
 * a job's result belongs to its worker.
 */
#include "engine/render/picture_maker.h"

#include <SDL_image.h>
#include <zlib.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <mutex>
#include <thread>

#include "engine/core/log.h"
#include "engine/store/folder.h"

namespace engine {
namespace {

// FNV-1a with its usual 64-bit start and prime. It gives the same value in each run, which names
// and heads of files on disk need and std::hash doesn't promise.
uint64_t Hash(std::string_view text, uint64_t hash = 14695981039346656037ull) {
  for (unsigned char c : text) hash = (hash ^ c) * 1099511628211ull;
  return hash;
}

// A file for each picture, overwritten when the drawing or the screen's resolution has changed.
class CacheFile {
 public:
  // The path gives the file's name and the contents give its head, so a changed drawing meets its
  // old file, finds another head and overwrites it. If file stays empty, nothing is read or
  // written.
  CacheFile(const PictureSource& source, int width, int height) : head{VERSION ^ Hash(source.bytes), width, height} {
    const std::string& folder = CacheFolder();
    if (folder.empty() || source.path.empty()) return;
    // 16 hex digits and the closing zero.
    char name[17];
    snprintf(name, sizeof name, "%016llx", static_cast<unsigned long long>(Hash(source.path)));
    file = folder + "/pictures/" + name;
  }
  // Compares the head alone, which is cheap; whether the pixels are whole shows in Read.
  bool IsThere() const {
    std::ifstream in;
    return Open(in);
  }
  bool Read(Pixels& pixels) const {
    std::ifstream in;
    if (!Open(in)) return false;
    const std::string packed(std::istreambuf_iterator<char>(in), {});
    pixels = Pixels(head.width, head.height);
    // Goes in as the room there is and comes out as the bytes unpacked. For 64 by 64 pixels both
    // must be 16384, else the file is torn and the caller draws anew.
    uLongf size = pixels.colors.size() * 4;
    return uncompress(reinterpret_cast<Bytef*>(pixels.colors.data()), &size,
                      reinterpret_cast<const Bytef*>(packed.data()), packed.size()) == Z_OK &&
           size == pixels.colors.size() * 4;
  }
  void Write(const Pixels& pixels) const {
    if (file.empty()) return;
    std::error_code ignored;
    const std::filesystem::path folder = std::filesystem::path(file).parent_path();
    std::filesystem::create_directories(folder, ignored);
    // When the space can't be found out, the call reports the largest number, so writing goes on.
    if (std::filesystem::space(folder, ignored).available < SPARED) return;
    std::vector<Bytef> packed(compressBound(pixels.colors.size() * 4));
    uLongf size = packed.size();
    compress2(packed.data(), &size, reinterpret_cast<const Bytef*>(pixels.colors.data()), pixels.colors.size() * 4,
              Z_BEST_SPEED);
    // Written under a name of this thread's own and then renamed, so that a reader or a second
    // writer of the same picture doesn't meet half a file.
    std::string fresh = file + "." + std::to_string(std::hash<std::thread::id>()(std::this_thread::get_id()));
    std::ofstream out(fresh, std::ios::binary);
    out.write(reinterpret_cast<const char*>(&head), sizeof head);
    out.write(reinterpret_cast<const char*>(packed.data()), static_cast<std::streamsize>(size));
    // Closing flushes the last bytes, so whether the disk took them is known only afterwards.
    out.close();
    if (out)
      std::filesystem::rename(fresh, file, ignored);
    else
      std::filesystem::remove(fresh, ignored);
  }

 private:
  static constexpr uintmax_t SPARED = 256 << 20;  // bytes of the disk, for the save and everybody else
  static constexpr uint64_t VERSION = 2;          // raise it when the same drawing gives other pixels
  // Written and compared as raw bytes, so it must have no padding: 8 + 4 + 4 = 16.
  struct Head {
    uint64_t hash;
    int32_t width, height;
  };
  // Leaves the stream just behind the head, where Read goes on with the packed pixels.
  bool Open(std::ifstream& in) const {
    Head found;
    if (file.empty()) return false;
    in.open(file, std::ios::binary);
    return in.read(reinterpret_cast<char*>(&found), sizeof found) && !std::memcmp(&found, &head, sizeof head);
  }
  Head head;
  std::string file;
};

// Alpha is the top byte. Adding 127 rounds to the nearest: a channel of 3 at alpha 128 gives (384
// + 127) / 255 = 2, where plain division would give 1.
uint32_t Premultiplied(uint32_t color) {
  uint32_t alpha = color >> 24;
  auto times = [&](int shift) { return ((color >> shift & 255) * alpha + 127) / 255 << shift; };
  return alpha << 24 | times(0) | times(8) | times(16);
}

// Takes premultiplied colors. The weights add up to 256, so grey never exceeds alpha and stays a
// valid premultiplied value.
uint32_t Looking(ELook look, uint32_t color) {
  uint32_t alpha = color >> 24;
  uint32_t grey = ((color & 255) * 77 + (color >> 8 & 255) * 150 + (color >> 16 & 255) * 29) >> 8;
  if (look == ELook::Grey) return alpha << 24 | grey * 0x010101;
  // White spares what is as dark as an outline, so that a thing keeps its drawing while it blinks.
  constexpr uint32_t OUTLINE = 38, BODY = 62;
  // Alpha is divided out, so a half transparent pixel is judged by its real brightness. From 38
  // down a color stays, from 62 up it becomes white, which premultiplied is alpha itself. Between
  // them it is mixed: an opaque channel of 20 at light 50 gives (20 * 12 + 255 * 12) / 24 = 137.
  const uint32_t light = std::clamp(alpha == 0 ? 0 : grey * 255 / alpha, OUTLINE, BODY);
  uint32_t white = alpha << 24;
  for (int shift : {0, 8, 16})
    white |= ((color >> shift & 255) * (BODY - light) + alpha * (light - OUTLINE)) / (BODY - OUTLINE) << shift;
  return white;
}

// One more pixel on each side, the same as its neighbour.
Pixels Edged(const Pixels& inner) {
  Pixels out(inner.width + 2, inner.height + 2);
  for (int y = 0; y < out.height; ++y) {
    // Three rows inside become rows 0, 0, 1, 2, 2. The inner picture must have at least one pixel,
    // which Make sees to.
    const uint32_t* from = &inner.colors[size_t(std::clamp(y - 1, 0, inner.height - 1)) * inner.width];
    uint32_t* to = &out.At(0, y);
    std::copy(from, from + inner.width, to + 1);
    to[0] = from[0];
    to[out.width - 1] = from[inner.width - 1];
  }
  return out;
}

Pixels MakeAndKeep(const PictureSource& source, const CacheFile& cache, int width, int height) {
  Pixels pixels = MakePixels(source, width, height);
  // An image that isn't an SVG comes in its own size. It isn't kept unless that is the size asked
  // for, because Read sizes its pixels by the head.
  if (pixels.width == width && pixels.height == height) cache.Write(pixels);
  return pixels;
}

void Make(PictureJob& job) {
  Pixels pixels;
  const CacheFile cache(*job.source, job.width, job.height);
  if (!cache.Read(pixels)) pixels = MakeAndKeep(*job.source, cache, job.width, job.height);
  job.isBroken = pixels.width == 0;
  if (job.isBroken) (pixels = Pixels(1, 1)).At(0, 0) = 0xffd000ff;  // as striking as the placeholder
  // Comes after the cache has been written, so the file keeps the normal look.
  if (job.look != ELook::Normal)
    for (uint32_t& color : pixels.colors) color = Looking(job.look, color);
  job.pixels = Edged(pixels);
}

struct Preparation {
  std::shared_ptr<const PictureSource> source;
  int width, height;
};

// "added" wakes workers, "finished" wakes those who wait for results. The threads start with the
// first use of Current.
class Workers {
 public:
  static Workers& Current() {
    static Workers workers;
    return workers;
  }
  void Add(std::shared_ptr<PictureJob> job) {
    {
      std::lock_guard hold(lock);
      jobs.push_back(std::move(job));
    }
    added.notify_one();
  }
  void Add(Preparation preparation) {
    {
      std::lock_guard hold(lock);
      preparations.push_back(std::move(preparation));
      // Counts waiting and running ones alike, so 0 means that the last is finished, not merely
      // begun.
      ++preparing;
    }
    added.notify_one();
  }
  bool WaitFor(const PictureJob& job, double seconds) {
    if (job.isDone) return true;
    std::unique_lock hold(lock);
    // isDone is set under the same lock, so the wake can't slip in between this test and the
    // sleep. With no seconds left it just answers how things stand.
    return finished.wait_for(hold, std::chrono::duration<double>(seconds), [&] { return job.isDone.load(); });
  }
  bool WaitForPrepared(double seconds) {
    std::unique_lock hold(lock);
    return finished.wait_for(hold, std::chrono::duration<double>(seconds), [this] { return preparing == 0; });
  }

 private:
  Workers() {
#ifdef __GLIBC__
    // Large pixels go back to the system when they are given back; else each thread would keep its own for good.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
#endif
    // One to four threads: 8 cores give 4, and an unknown number, reported as 0, gives 1. They
    // start here in the body, when the other members already exist.
    unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
    while (threads.size() < count) threads.emplace_back([this] { Run(); });
  }
  // Workers finish what they are drawing; what still waits in the queues is dropped.
  ~Workers() {
    {
      std::lock_guard hold(lock);
      ending = true;
    }
    added.notify_all();
    for (std::thread& thread : threads) thread.join();
  }
  void Run() {
    std::unique_lock hold(lock);
    while (true) {
      added.wait(hold, [this] { return ending || !jobs.empty() || !preparations.empty(); });
      if (ending) return;
      // Jobs go first, since somebody wants to show them. Both methods return with the lock held
      // again, as the wait above needs it.
      jobs.empty() ? PrepareNext(hold) : MakeNext(hold);
    }
  }
  void MakeNext(std::unique_lock<std::mutex>& hold) {
    const auto job = std::move(jobs.front());
    jobs.pop_front();
    hold.unlock();
    Make(*job);
    hold.lock();
    // Set after the pixels are complete: whoever sees true may take them without the lock.
    job->isDone = true;
    finished.notify_all();
  }
  void PrepareNext(std::unique_lock<std::mutex>& hold) {
    const auto [source, width, height] = std::move(preparations.front());
    preparations.pop_front();
    hold.unlock();
    if (const CacheFile cache(*source, width, height); !cache.IsThere()) MakeAndKeep(*source, cache, width, height);
    hold.lock();
    // Counted down even if drawing or writing failed, else WaitForPrepared would wait in vain.
    if (--preparing == 0) finished.notify_all();
  }

  std::mutex lock;
  std::condition_variable added, finished;
  std::deque<std::shared_ptr<PictureJob>> jobs;
  std::deque<Preparation> preparations;
  int preparing = 0;
  std::vector<std::thread> threads;
  bool ending = false;
};

// Has no lock, so orders must come from one thread. Preparations aren't counted.
int ordered = 0;

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// SDL reads the bytes in place, so they must live until the return. Neither loader closes the
// file, hence the close here.
Surface Read(const std::string& bytes, bool isSvg) {
  SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (!file) return nullptr;  // no bytes at all
  Surface read(isSvg ? IMG_LoadSVG_RW(file) : IMG_Load_RW(file, 0));
  SDL_RWclose(file);
  return read;
}

}  // namespace

bool ReadSize(PictureSource& source) {
  source.isSvg = ReadSvgRoot(source.bytes, source.root);
  if (source.isSvg) return true;
  // Other formats are decoded whole just for their size; the pixels are dropped and read again
  // when needed.
  Surface image = Read(source.bytes, false);
  if (!image) return false;
  source.root.size = {float(image->w), float(image->h)};
  source.root.pivot = source.root.size / 2;
  return true;
}

Pixels MakePixels(const PictureSource& source, int width, int height) {
  // An SVG is rewritten to the wanted size before it is drawn and so stays sharp; other images
  // ignore width and height.
  Surface image = Read(source.isSvg ? Resized(source.bytes, source.root, width, height) : source.bytes, source.isSvg);
  if (image) image.reset(SDL_ConvertSurfaceFormat(image.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!image) return {};
  Pixels pixels(image->w, image->h);
  for (int y = 0; y < image->h; ++y) {
    // A row may be longer in memory than its pixels, so the step is the pitch in bytes.
    auto row = reinterpret_cast<const uint32_t*>(static_cast<const char*>(image->pixels) + y * image->pitch);
    std::transform(row, row + image->w, &pixels.At(0, y), Premultiplied);
  }
  return pixels;
}

void Order(std::shared_ptr<PictureJob> job) {
  ++ordered;
  Workers::Current().Add(std::move(job));
}
int CountOrdered() { return ordered; }
bool WaitFor(const PictureJob& job, double seconds) { return Workers::Current().WaitFor(job, seconds); }

void Prepare(std::shared_ptr<const PictureSource> source, int width, int height) {
  // With no folder or no path the drawing couldn't be kept, and the work would be lost.
  if (!CacheFolder().empty() && !source->path.empty()) Workers::Current().Add({std::move(source), width, height});
}
bool WaitForPrepared(double seconds) { return Workers::Current().WaitForPrepared(seconds); }

}  // namespace engine
