/*
 * Gathers the running drawables of the active objects into a flat list, sorts it by one number per
 * entry, then walks it group by group, either painting or listing. Draw and Order share this path
 * and differ in the part of the world they collect and in the visitor. Both refill the same
 * entries, groups and moves, so neither may start while a visit is under way. Objects that moved
 * in a physics step are painted through a move that shifts them from their real place to the drawn
 * one.
 */
#include "engine/render/drawing.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/render/camera.h"
#include "engine/render/drawable.h"
#include "engine/render/painter.h"
#include "engine/render/screen.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

// The group fills the bits from 40 up, the layer those from 32, the order the rest. Flipping the
// sign bit makes negative orders sort first as unsigned numbers: -1 becomes 0x7FFFFFFF and 0
// becomes 0x80000000.
uint64_t Key(int group, const Sorting& sorting) {
  return uint64_t(group) << 40 | uint64_t(sorting.layer.Number()) << 32 | (uint32_t(sorting.order) ^ 0x80000000u);
}

// An exception ends only the callback that raised it.
template <class Run>
void Guard(const Component& component, const Run& run) {
  try {
    run();
  } catch (...) {
    LogException(component);
  }
}

// From where an object is to where it is drawn.
Affine ToDrawn(const Transform& transform) {
  float share = Clock::Current().StepShare();
  Vec3 drawn = Lerp(transform.PositionBeforeStep(), transform.LocalPosition(), share);
  // The object already has its new angle, so this turns it back by the part of the step not yet
  // shown: at a share of 0.25, three quarters of the turn.
  float turn = AngleBetween(transform.AngleBeforeStep(), transform.LocalAngle()) * (share - 1);
  if (const Object* parent = transform.object.Parent()) {
    drawn = parent->transform.ToWorld(drawn);
    const Vec3& scale = parent->transform.Scale();
    // Under a parent mirrored on one axis, a local turn runs the other way in the world.
    if (scale.x * scale.y < 0) turn = -turn;
  }
  Affine move = Affine::Of({}, turn);
  // Chosen so that the object's present position lands exactly on `drawn`, with the turn going
  // around that point.
  move.origin = Vec2(drawn) - move(transform.Position());
  return move;
}

constexpr float FAR = std::numeric_limits<float>::infinity();
constexpr Box EVERYWHERE{{-FAR, -FAR}, {FAR, FAR}};

// Told of plain pictures alone, which stay in their box: they are most of a map. Their pixels are fetched all the same,
// and so are there once they come into view.
bool IsOutside(const Box& seen, const Drawable& drawable) {
  // Compares the exact type, so a class derived from the sprite is kept, as it may draw beyond its
  // box.
  if (&drawable.Type() != &TypeOf<SpriteRenderer>()) return false;
  const auto& sprite = static_cast<const SpriteRenderer&>(drawable);
  const Box box = sprite.LocalBounds();
  const Vec2 corner{std::max(-box.min.x, box.max.x), std::max(-box.min.y, box.max.y)};
  const Vec3& scale = sprite.transform.Scale();
  // The radius of a circle around the object's origin that holds the box at whatever angle. A box
  // from (-1, -2) to (3, 1) has the corner (3, 2) and, at scale 1, a reach of about 3.6.
  const float reach = corner.Length() * std::max(std::abs(scale.x), std::abs(scale.y));
  const Vec2 place = sprite.transform.Position();
  if (seen.Overlaps({place - Vec2{reach, reach}, place + Vec2{reach, reach}})) return false;
  if (const Picture* shown = Picture::Shown(sprite.picture)) shown->Find(sprite.look);
  return true;
}

struct DrawEach {
  Painter& painter;
  const std::vector<Affine>& moves;

  void Begin(SortingGroup& group, int move) {
    painter.PushMove(moves[move]);
    painter.Use(group.transform);
    Guard(group, [&] { group.Begin(painter); });
    // Taken off before the members are drawn, because each member's entry has its own complete
    // move.
    painter.PopMove();
  }
  void End(SortingGroup& group) {
    Guard(group, [&] { group.End(painter); });
  }
  void operator()(Drawable& drawable, int move) {
    if (move) painter.PushMove(moves[move]);
    painter.Use(drawable.transform);
    // Set anew for each drawable, so that what the one before chose does not carry over.
    painter.SetPictureScale(UNITS_PER_WORLD_UNIT);
    painter.SetGlow(false);
    Guard(drawable, [&] { drawable.Draw(painter); });
    if (move) painter.PopMove();
  }
};

struct List {
  std::vector<Drawable*>& order;
  void Begin(SortingGroup&, int) {}
  void End(SortingGroup&) {}
  void operator()(Drawable& drawable, int) { order.push_back(&drawable); }
};

}  // namespace

Vec2 DrawnPosition(const Transform& transform) {
  Vec2 place = transform.Position();
  // Goes from the object up to its root, the inner move first, which is the order in which MoveOf
  // multiplies them.
  for (const Object* object = &transform.object; object; object = object->Parent())
    if (object->transform.MovedInStep()) place = ToDrawn(object->transform)(place);
  return place;
}

void Drawing::Draw(DrawList& picture) {
  picture.Clear();
  Painter painter(picture, WorldToPixels(Camera::Main()), Screen::Current().View());
  Collect(painter.Seen());
  DrawEach draw{painter, moves};
  Visit(0, draw);
}

// The result looks into `order` and holds until the next call, which clears it.
std::span<Drawable* const> Drawing::Order() {
  Collect(EVERYWHERE);
  order.clear();
  List list{order};
  Visit(0, list);
  return order;
}

void Drawing::Collect(const Box& part) {
  seen = part;
  entries.clear();
  // Number 0 is the world itself among the groups and no move at all among the moves.
  groups.assign(1, {});
  moves.assign(1, {});
  for (Object* root : world.Roots())
    if (root->IsActive()) Collect(*root, 0, 0);
  Sort();
}

// Walks in the order of the hierarchy, which a stable sort keeps among equals.
void Drawing::Collect(Object& object, int group, int move) {
  // Comes first, so that a group, its own drawable and the children all get the new move.
  if (object.transform.MovedInStep()) move = MoveOf(object.transform, move);
  if (SortingGroup* own = object.sortingGroup; own && own->IsRunning()) {
    int inner = static_cast<int>(groups.size());
    groups.push_back({own, 0, 0});
    // The group stands in its parent as one entry, or in the world when lifted, while its members
    // sort under its own number. A group that is switched off is skipped and its members sort with
    // its surroundings.
    entries.push_back({Key(own->lifted ? 0 : group, own->sorting), nullptr, inner, move});
    group = inner;
  }
  // With a move the object is kept unseen, since IsOutside looks at the real place and not at the
  // drawn one.
  if (Drawable* drawable = object.drawable; drawable && drawable->IsRunning() && (move || !IsOutside(seen, *drawable)))
    entries.push_back({Key(group, drawable->sorting), drawable, 0, move});
  for (Object* child : object.Children())
    if (child->IsActive()) Collect(*child, group, move);
}

int Drawing::MoveOf(const Transform& transform, int above) {
  moves.push_back(moves[above] * ToDrawn(transform));
  return static_cast<int>(moves.size()) - 1;
}

void Drawing::Sort() {
  std::stable_sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) { return a.key < b.key; });
  for (int i = 0; i < int(entries.size()); ++i) {
    // The group is the top of the key, so its entries lie side by side after sorting. Three
    // entries in group 0 and two in group 1 give the ranges 0 to 3 and 3 to 5; an empty group
    // stays at 0 to 0 and is visited without a round.
    Group& group = groups[entries[i].key >> 40];
    if (group.end == 0) group.first = i;
    group.end = i + 1;
  }
}

template <class Visitor>
void Drawing::Visit(int group, Visitor& visitor) {
  for (int i = groups[group].first; i < groups[group].end; ++i) {
    const Entry& entry = entries[i];
    if (entry.drawable) {
      visitor(*entry.drawable, entry.move);
      continue;
    }
    // An entry without a drawable opens the group it stands for, whose members are all visited
    // before the next entry.
    SortingGroup& inner = *groups[entry.group].group;
    visitor.Begin(inner, entry.move);
    Visit(entry.group, visitor);
    visitor.End(inner);
  }
}

}  // namespace engine
