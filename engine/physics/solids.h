// The solid side of physics: bodies move, are stopped and push each other.
#pragma once

#include <memory>

namespace engine {

class Body;
class Collider;

class Solids {
 public:
  Solids();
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
