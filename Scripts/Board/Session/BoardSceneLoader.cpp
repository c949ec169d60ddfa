#include "Scripts/Board/Session/BoardSceneLoader.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/BoardEvents.h"

REGISTER(BoardSceneLoader)

void BoardSceneLoader::UnloadBoard() {
  _boardOjectParent->SetActive(false);
  Events::Raise(BoardSceneUnloadEvent());
}
