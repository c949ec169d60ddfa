#include "Scripts/Map/Characters/CharacterMover.h"

#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"

REGISTER(CharacterMover)
