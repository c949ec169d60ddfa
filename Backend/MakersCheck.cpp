#include "Backend/MakersCheck.h"

#include "Backend/Site/HostedContent.h"
#include "Engine/App/Engine.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Root/GameManager.h"

std::vector<ContentCheck::Complaint> MakersCheck::Run(std::string_view rule) {
  // Many readers are managers, which the root makes.
  if (!GameManager::Exists()) {
    Scenes::Load("GameManagerScene");
    for (int frame = 0; frame < 2; ++frame) Engine::Running()->RunFrame(1.0 / 60);
  }
  // What refers to missing bundles is checked once their table has been mended.
  return ContentCheck::Run(HostedContent::Add() ? rule : HostedContent::Rule);
}
