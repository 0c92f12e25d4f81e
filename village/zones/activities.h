#pragma once

#include <vector>

#include "village/zones/interaction_point.h"

namespace Village {

/// Something that villagers can do in a zone.
class GallivoActivity : public engine::DataObject {
  REFLECTED(GallivoActivity)
 public:
  virtual bool IsAvailable() const = 0;
  /// When its zone starts. Its services, and those of the activities inside it, were filled in with the scene's.
  virtual void Init() {}
};

/// Several activities that belong together.
class ContainerActivity : public GallivoActivity {
  REFLECTED(ContainerActivity)
 public:
  void Init() override { InitInner(); }
  virtual std::vector<GallivoActivity*> GetGallivoActivities() const = 0;

 protected:
  virtual void InitInner() = 0;
};

/// An activity that takes place on points. It is available while one of them is free.
class InteractableActivity : public GallivoActivity {
  REFLECTED(InteractableActivity)
 public:
  bool IsAvailable() const override { return GetAnyAvailableInteractionPoint() != nullptr; }

  void StartInteraction(Character& character, InteractionPoint& point) { StartInteractionInner(character, point); }
  void EndInteraction(InteractionPoint& point) { EndInteractionInner(point); }

  int GetAvailableInteractionPointsCount() const;
  // Null when all are held; of equal ones the first.
  InteractionPoint* GetAnyAvailableInteractionPoint() const;
  InteractionPoint* GetClosestAvailablePointTo(const engine::SceneObject& object) const;

  std::vector<engine::Ref<InteractionPoint>> Interactions;

 protected:
  virtual void StartInteractionInner(Character& character, InteractionPoint& point) = 0;
  virtual void EndInteractionInner([[maybe_unused]] InteractionPoint& point) {}

  /// Holds the point, and ends the interaction after that much real time.
  void HoldFor(float seconds, Character& character, InteractionPoint& point);
};

/// Coming into the village.
class SpawnActivity : public InteractableActivity {
  REFLECTED(SpawnActivity)
 public:
  static constexpr float ReleaseSpawnPoint = 3;  // seconds

 protected:
  void StartInteractionInner(Character& who, InteractionPoint& at) override { HoldFor(ReleaseSpawnPoint, who, at); }
  void EndInteractionInner(InteractionPoint& point) override { point.Release(); }
};

/// Strolling. Each wanderer holds a point for as long as it stays, so the points say how many the zone takes.
class WanderActivity : public InteractableActivity {
  REFLECTED(WanderActivity)
 protected:
  void StartInteractionInner(Character& character, InteractionPoint& point) override { point.Reserve(character); }
};

/// Leaving the village.
class ExitActivity : public InteractableActivity {
  REFLECTED(ExitActivity)
 public:
  static constexpr float ReleaseDisposePoint = 2;  // seconds

 protected:
  void StartInteractionInner(Character& who, InteractionPoint& at) override { HoldFor(ReleaseDisposePoint, who, at); }
  void EndInteractionInner(InteractionPoint& point) override { point.Release(); }
};

/// Marks where a burger is picked up; it holds no point.
class GetOrderActivity : public InteractableActivity {
  REFLECTED(GetOrderActivity)
 protected:
  void StartInteractionInner(Character&, InteractionPoint&) override {}
};

}  // namespace Village
