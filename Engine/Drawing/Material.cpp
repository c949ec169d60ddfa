/*
 * Reads materials out of one table of data, lets code set their values by name and gives a slot
 * its own material once it is to be changed. ReadMaterial makes the material for a key, and a slot
 * holds the shared result until Own replaces it with a copy.
 */
#include "Engine/Drawing/Material.h"

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Records.h"

namespace {

const Value* FindData(const std::string& key) {
  auto all = Assets::Get<Value>("Materials");
  return all ? all->Entries().Find(key) : nullptr;
}

std::shared_ptr<const Material> ReadMaterial(const std::string& key) {
  const Value* data = FindData(key);
  if (!data) return nullptr;
  auto material = std::make_shared<Material>(ToRecord<Material>(*data, "material " + key));
  material->name = key;
  return material;
}

const AssetKind<Material> materials("material", ReadMaterial,
                                    {.has = FindData, .kept = true, .anyThread = true});

const ContentRule allMaterials("Materials", [](ContentCheck& check) {
  if (auto all = Assets::Get<Value>("Materials")) {
    for (const auto& [key, data] : all->Entries()) check.About(data, [&] { ReadMaterial(key); });
  }
});

// The channel count guards the casts in GetColor and SetColor, which take a value of four channels
// for a Color.
const Field* FindValue(std::string_view name, std::size_t channels) {
  const Field* field = FieldsOf<Material>().Find(name);
  if (field && field->type->Channels() == channels) return field;
  Log::Warning("A material has no such value: " + std::string(name));
  return nullptr;
}

}  // namespace

void Material::SetNumber(std::string_view value, float number) {
  if (const Field* field = FindValue(value, 1)) field->type->SetChannel(field->In(this), 0, number);
}

Color Material::GetColor(std::string_view value) const {
  const Field* field = FindValue(value, 4);
  return field ? *static_cast<const Color*>(field->In(this)) : Color();
}

void Material::SetColor(std::string_view value, const Color& color) {
  if (const Field* field = FindValue(value, 4)) *static_cast<Color*>(field->In(this)) = color;
}

void MaterialSlot::Set(std::shared_ptr<const Material> material) {
  _material = std::move(material);
  name = _material ? _material->name : "";
  _isOwn = false;
}

Material& MaterialSlot::Own() {
  // Set clears the flag, so it is raised afterwards. Later calls return the same material, until
  // Set puts in another.
  if (!_isOwn) Set(_material ? _material->Copy() : std::make_shared<Material>());
  _isOwn = true;
  return const_cast<Material&>(*_material);
}

void MaterialSlot::Find() {
  // Looks up again just when the name differs from that of the material held, so an own copy stays
  // while its name still matches. If the lookup gives null, Set empties `name` too.
  if (name != (_material ? _material->name : ""))
    Set(name.empty() ? nullptr : Assets::Get<Material>(name));
}
