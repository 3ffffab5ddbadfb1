/*
 * Keeps a map of free and blocked cells and answers queued path requests from it, a share in each
 * frame. Begin and Scan fill a second map bit by bit, and the finished one is replaced only after
 * the last cell. Changed boxes gather until the map is next asked and no scan is running. The
 * request at the front may own a half-done search, so whatever replaces or changes the map, or
 * cancels that request, also resets the search.
 */
#include "engine/ai/path_grid.h"

#include <algorithm>
#include <deque>

#include "engine/ai/path_map.h"
#include "engine/ai/path_search.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"

namespace engine {

namespace {

constexpr int SCANNED_AT_ONCE = 1000;   // cells
constexpr int SEARCHED_A_FRAME = 5000;  // cells: below half a millisecond

struct Request {
  int number;
  Vec2 from, to;
  PathGrid::Answer answer;
  bool comesOut;
};

}  // namespace

struct PathGrid::Inside {
  PathGridSettings settings;
  PathMap map, next;  // the finished one, and the one being scanned
  bool exists = false, scans = false;
  int scanned = 0;  // cells of the next one
  std::vector<Box> changed;

  PathSearch search;
  bool searches = false;  // for the first request
  std::deque<Request> requests;
  int lastRequest = 0;

  bool IsFree(const PathMap& ground, int cell) const {
    Vec2 center = ground.Center(cell);
    // The centers of the rim cells lie outside the area, so this keeps the rim blocked, on which
    // the unchecked steps to neighbours rely.
    if (!settings.area.Contains(center)) return false;
    float reach = std::max(settings.clearance, settings.cell / 2);  // nothing slips between two cells
    for (const Collider* collider : InCircle(center, reach, settings.blocking))
      if (!collider->IsTrigger()) return false;
    return true;
  }

  void TakeChanges() {
    if (changed.empty() || !exists || scans) return;
    // A collider blocks centers beyond its own box, so each box grows by the clearance and one
    // cell: 0.8 on every side with the defaults.
    Vec2 reach{settings.clearance + settings.cell, settings.clearance + settings.cell};
    for (const Box& box : changed) {
      int first = map.CellAt(box.min - reach), last = map.CellAt(box.max + reach), columns = map.Columns();
      for (int row = first / columns; row <= last / columns; ++row)
        for (int column = first % columns; column <= last % columns; ++column) {
          int cell = row * columns + column;
          map.SetFree(cell, IsFree(map, cell));
        }
    }
    changed.clear();
    // SetFree has written 0 or 1 over region numbers, which mean nothing until they are counted
    // again.
    map.FindRegions();
    searches = false;
  }

  // False when the frame's share of work is done before the search is.
  bool Find(const Request& request, int& budget, PathAnswer& answer) {
    int from = exists ? map.NearestFree(request.from) : -1;
    if (from < 0) return true;
    // The start moves into the goal's region, even if a free cell of another region is nearer.
    if (request.comesOut) from = map.NearestFree(request.from, map.Region(map.NearestFree(request.to)));
    // Staying in the start's region makes sure that the search can arrive. A goal behind a closed
    // wall becomes the nearest cell on this side.
    int to = map.NearestFree(request.to, map.Region(from));
    // Who stands close to a wall can be reached: their cell is blocked only for the middle of others.
    answer.reachesGoal = (map.Center(to) - request.to).Length() <= settings.clearance + settings.cell;
    // CellAt pulls points from outside to the edge, so the exact point serves only when it lies in
    // the area and in the cell found.
    Vec2 end = map.CellAt(request.to) == to && settings.area.Contains(request.to) ? request.to : map.Center(to);
    if (!searches && map.IsStraightFree(request.from, end)) {
      answer.corners = {end};
      // Costs one cell, so that a long queue of straight ways still ends with the frame's budget.
      --budget;
      return true;
    }
    if (!searches) search.Begin(map, from, to);
    // While this stays true, the next frame goes on with the same search instead of beginning it
    // again.
    searches = !search.Continue(map, budget);
    if (searches) return false;
    search.TakeCorners(map, answer.corners);
    answer.corners.back() = end;
    return true;
  }

  void AnswerRequests() {
    TakeChanges();
    int budget = SEARCHED_A_FRAME;
    while (!requests.empty() && budget > 0) {
      PathAnswer answer;
      if (!Find(requests.front(), budget, answer)) return;
      // Leaves the queue before its answer runs, since that may ask for or cancel paths itself.
      Request request = std::move(requests.front());
      requests.pop_front();
      request.answer(answer);
    }
  }
};

PathGrid::PathGrid(World& world) : inside(std::make_unique<Inside>()) {
  world.At(EPhase::Input, [this] { inside->AnswerRequests(); });
}
// Stands here because Inside has to be complete where it is deleted.
PathGrid::~PathGrid() = default;

void PathGrid::Begin(const PathGridSettings& settings) {
  Vec2 size = settings.area.Size();
  // Below ten million cells. Refused settings also end a running scan, but leave the finished map
  // as it is.
  inside->scans =
      size.x > 0 && size.y > 0 && settings.cell > 0 && size.x / settings.cell * size.y / settings.cell < 1e7f;
  if (!inside->scans) return LogError("a path grid needs an area and cells of a fitting size");
  inside->settings = settings;
  inside->next = PathMap(settings.area, settings.cell);
  inside->scanned = 0;
  inside->changed.clear();
}

float PathGrid::Scan() {
  Inside& in = *inside;
  if (!in.scans) return in.exists ? 1 : 0;
  int count = in.next.Count(), end = std::min(count, in.scanned + SCANNED_AT_ONCE);
  for (; in.scanned < end; ++in.scanned) in.next.SetFree(in.scanned, in.IsFree(in.next, in.scanned));
  if (end < count) return static_cast<float>(end) / static_cast<float>(count);
  in.map = std::move(in.next);
  in.map.FindRegions();
  in.exists = true;
  in.scans = in.searches = false;
  return 1;
}

// Loops on the flag, not on what Scan answers: after refused settings without a map that would
// stay 0 for ever.
void PathGrid::ScanAll(const PathGridSettings& settings) {
  Begin(settings);
  while (inside->scans) Scan();
}

// Waiting requests stay in the queue and are answered without corners.
void PathGrid::Clear() {
  inside->exists = inside->scans = inside->searches = false;
  inside->map = {};
}

bool PathGrid::Exists() const { return inside->exists; }
bool PathGrid::IsScanning() const { return inside->scans; }

void PathGrid::Update(const Box& area) { inside->changed.push_back(area); }

bool PathGrid::IsFree(Vec2 point) const {
  inside->TakeChanges();
  return inside->exists && inside->settings.area.Contains(point) && inside->map.IsFree(inside->map.CellAt(point));
}

Vec2 PathGrid::NearestFree(Vec2 point) const {
  if (IsFree(point)) return point;
  int cell = inside->exists ? inside->map.NearestFree(point) : -1;
  return cell < 0 ? point : inside->map.Center(cell);
}

Vec2 PathGrid::NearestReached(Vec2 point, Vec2 from) const {
  inside->TakeChanges();
  const int start = inside->exists ? inside->map.NearestFree(from) : -1;
  return start < 0 ? point : inside->map.Center(inside->map.NearestFree(point, inside->map.Region(start)));
}

// IsFree has by then applied waiting changes and made sure that there is a map.
bool PathGrid::IsStraightFree(Vec2 from, Vec2 to) const {
  return IsFree(from) && IsFree(to) && inside->map.IsStraightFree(from, to);
}

int PathGrid::Find(Vec2 from, Vec2 to, Answer answer, bool comesOut) {
  inside->requests.push_back({++inside->lastRequest, from, to, std::move(answer), comesOut});
  return inside->lastRequest;
}

void PathGrid::Cancel(int request) {
  auto& all = inside->requests;
  auto found = std::ranges::find(all, request, &Request::number);
  if (found == all.end()) return;
  // The half-done search was for this request; the next one has to begin its own.
  if (found == all.begin()) inside->searches = false;
  all.erase(found);
}

}  // namespace engine
