#pragma once

struct CakeDecoratorEventConfig;

/// One of the patterns that a layer of a cake can have.
struct CakePatternChoice {
  int EpisodeIndex = 0, DessertIndex = 0, LayerIndex = 0, ChoiceIndex = 0;
};

/// Names a cake by its episode and its place there. The functions return its numbers in other
/// lists.
struct DessertReference {
  /// No cake.
  DessertReference() = default;
  static DessertReference Default() { return {}; }
  DessertReference(int episodeIndex, int dessertIndex)
      : EpisodeIndex(episodeIndex), DessertIndex(dessertIndex), RewardAvailable(true) {}

  int EpisodeIndex = -1;
  int DessertIndex = -1;
  bool RewardAvailable = false;  ///< its prize has not been paid yet

  bool IsNone() const { return EpisodeIndex < 0 || DessertIndex < 0; }
  /// The number among the cakes of the regular episodes, as on the collection's buttons. -1 for no
  /// cake.
  int EpisodeAgnosticDessertIndex() const;
  /// The number in the keys of names, which the introduction's cake shares with the first regular
  /// one.
  int IndexForTexts() const;
  /// The number among all cakes, the introduction's included. For layers, backgrounds and the names
  /// of patterns.
  int IndexForAssets(const CakeDecoratorEventConfig* config) const;

  bool operator==(const DessertReference&) const = default;
  bool operator>=(const DessertReference& other) const {
    return EpisodeAgnosticDessertIndex() >= other.EpisodeAgnosticDessertIndex();
  }
  bool operator<=(const DessertReference& other) const { return other >= *this; }
};
