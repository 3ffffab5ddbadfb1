// The solid side of physics: bodies move, are stopped and push each other. What moves in steps is shown
// between its last two places.
#pragma once

#include <memory>
#include <vector>

namespace engine {

class Body;
class Collider;
class World;

class Solids {
 public:
  explicit Solids(World& world);
  ~Solids();

  void Add(Body& body);
  void Remove(Body& body);
  // A solid collider that is switched on has moved, or is new.
  void Follow(Collider& collider);
  void Remove(Collider& collider);

  void Step();
  void TellHits();  // the first touches of the last step

 private:
  struct Inside;
  std::unique_ptr<Inside> inside;
};

}  // namespace engine
