/*
 * Copies the visible sprites of an object tree into a flat list of pieces and draws them, scaled
 * and centred, in the widget's box. Show clears the list, AddGroup fills it one sorting group at a
 * time and widens the bounds, and Sharpen then picks pictures for the size that results. Draw
 * never goes back to the figure, so a change in it needs another Show.
 */
#include "game/ui/widgets/unit_portrait.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/ui/rect.h"

namespace ZD {

using engine::Affine, engine::Box, engine::Object, engine::SpriteRenderer, engine::Vec2;

static const engine::Registered<UnitPortrait> registered;

namespace {

// ScaleIn multiplies this by 100, so a world unit never takes more than 300 units of the widget.
constexpr float MOST_ZOOM = 3;
constexpr const char* ARENA = "Arena";  // a tag: what a boss brings for its arena is no part of its looks

// A sprite, or a group that sorts as one.
struct Layer {
  int side;  // a lifted group lies behind all else (-1), or before it (1)
  std::pair<int, int> rank;
  // Just one of sprite and group is set, and AddGroup tells the two kinds apart by the group.
  const SpriteRenderer* sprite;
  const Object* group;
};

// Pairs compare the layer first: {1, 5} lies below {2, 0}.
std::pair<int, int> Rank(const engine::Sorting& sorting) { return {sorting.layer.Number(), sorting.order}; }

// Goes by the glow, the alpha and the path: "units/tank_shadow" is left out, "units/shadow_tank"
// stays.
bool IsBody(const SpriteRenderer& sprite) {
  const std::string& path = sprite.picture.Path();
  return sprite.picture && sprite.IsEnabled() && !sprite.glow && sprite.color.a > 0.5f &&
         !path.starts_with("effects/") && !path.ends_with("shadow") && !path.ends_with("light");
}

int SideOf(const engine::SortingGroup& group) {
  // Starts at the parent, so that the group isn't compared with itself.
  const auto* around = group.object.Parent()->GetInParents<engine::SortingGroup>();
  if (!group.lifted || !around) return 0;
  return Rank(group.sorting) < Rank(around->sorting) ? -1 : 1;
}

// Stops at an inner sorting group and records it as one layer, because its sprites sort only among
// themselves.
void CollectLayers(const Object& object, std::vector<Layer>& layers) {
  if (const auto* sprite = object.Get<SpriteRenderer>(); sprite && IsBody(*sprite))
    layers.push_back({0, Rank(sprite->sorting), sprite, nullptr});
  // Only children are checked for a group. AddGroup comes back here with the group's own object,
  // which would otherwise be recorded again without end.
  for (const Object* child : object.Children()) {
    if (!child->IsActive() || child->HasTag(ARENA)) continue;
    if (const auto* group = child->Get<engine::SortingGroup>())
      layers.push_back({SideOf(*group), Rank(group->sorting), nullptr, child});
    else
      CollectLayers(*child, layers);
  }
}

}  // namespace

void UnitPortrait::Show(const Object& figure) {
  Clear();
  AddGroup(figure);
  Sharpen();
}

void UnitPortrait::Show(const engine::Asset<engine::Picture>& picture) {
  Clear();
  if (!picture) return;
  // A picture of 256 by 128 becomes 2.56 by 1.28 world units.
  bounds = {{}, picture->Size() / 100};
  pieces.push_back({picture, {}, bounds, {}});
  Sharpen();
}

void UnitPortrait::AddGroup(const Object& group) {
  std::vector<Layer> layers;
  CollectLayers(group, layers);
  // The side outweighs any rank. Layers that are equal in both keep the order of the tree, a
  // parent before its children, which a plain sort could mix up.
  std::ranges::stable_sort(layers, {}, [](const Layer& layer) { return std::pair(layer.side, layer.rank); });
  for (const auto& [side, rank, sprite, inner] : layers) {
    if (inner) {
      AddGroup(*inner);
      continue;
    }
    const Box own = sprite->Bounds();
    // Clear leaves the old bounds, so the first piece replaces them instead of widening them.
    if (pieces.empty()) bounds = own;
    bounds.min = {std::min(bounds.min.x, own.min.x), std::min(bounds.min.y, own.min.y)};
    bounds.max = {std::max(bounds.max.x, own.max.x), std::max(bounds.max.y, own.max.y)};
    const Box local = sprite->LocalBounds();
    // The piece's box is centred on 0. This mirrors it there and moves it to the sprite's local
    // centre, before the sprite's own transform applies.
    const Affine flip = Affine::Of(local.Center(), 0, {sprite->flipX ? -1.0f : 1, sprite->flipY ? -1.0f : 1});
    pieces.push_back(
        {sprite->picture, Affine::Of(sprite->transform) * flip, {local.Size() / -2, local.Size() / 2}, sprite->color});
  }
}

float UnitPortrait::ScaleIn(Vec2 room) const {
  // The smaller ratio fits both ways: a room of 400 by 300 for bounds of 2 by 1 gives 200.
  return std::min({room.x / bounds.Size().x, room.y / bounds.Size().y, MOST_ZOOM * 100});
}

// Pictures are made for the size that they have in a battle.
void UnitPortrait::Sharpen() {
  if (pieces.empty()) return;
  // A scale of 230 gives 3 and so the pictures whose path ends in "@3". At 100 or less they stay
  // as they are, as does a path that has an '@' already.
  const int zoom = std::ceil(ScaleIn(object.Need<engine::Rect>().Size()) / 100);
  for (Piece& piece : pieces)
    if (const std::string& path = piece.picture.Path(); zoom > 1 && path.find('@') == path.npos)
      piece.picture = engine::Asset<engine::Picture>(path + "@" + std::to_string(zoom));
}

void UnitPortrait::Draw(engine::Painter& painter, const Box& box) {
  if (pieces.empty()) return;
  const float scale = ScaleIn(box.Size());
  // The centre of the bounds is in world units, so it is scaled before it is taken from the centre
  // of the box.
  const Affine fitted = painter.Units() * Affine::Of(box.Center() - bounds.Center() * scale, 0, {scale, scale});
  for (const Piece& piece : pieces) {
    painter.Use(fitted * piece.place);
    painter.Draw(*piece.picture, piece.box, piece.color * color, look);
  }
}

}  // namespace ZD
