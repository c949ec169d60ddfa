#pragma once

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

class CollectibleCreatorMan;

/// A gingerbread house of four cells with one to three figures in its windows. Every third hit lets
/// one jump out as a collectible; with the last one the house breaks.
class TwoByTwoCollectibleCreator : public MultiPartBlocker, public ITapAnimated {
  FIELDS(MultiPartBlocker, _singleManLocator, _doubleManLocators, _tripleManLocators,
         _creatorManTemplate, _jumpUpDuration)

 public:
  static constexpr int MostFigures = 3, HitsForAFigure = 3;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// The figure that jumps next giggles.
  void OnTapRelease() override;
  /// Puts the figures at rest.
  void ForceIdle();

  int CollectibleCount = 0;  ///< still inside

 protected:
  void OnDeactivated() override;
  void InitPieceInfo(const BoardPieceInfo& info) override;
  void MatchedEffect(float delay) override;
  Task<> RemoveLastLayer(float visualDelay) override;

 private:
  using Locators = std::vector<Ref<SceneObject>>;

  void CreateGingerbreadMen();
  void ReleaseFrontMan(float delay);
  /// The figure that jumps next. None if all have left.
  Ref<CollectibleCreatorMan> FrontMan() const;

  // Each locator is a window; only those in use are shown.
  Ref<SceneObject> _singleManLocator;
  Locators _doubleManLocators, _tripleManLocators;
  std::string _creatorManTemplate;
  float _jumpUpDuration = 0;
  std::vector<Ref<CollectibleCreatorMan>> _gingerbreadMen;  // also those that have left
};
