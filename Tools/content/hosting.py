"""Makes the hosting site from Hosted/: its plain files, the bundles, their manifest and the version."""
import hashlib
import json
import shutil
import tempfile
import zipfile
from pathlib import Path
from typing import Iterable

from cache import OUT, ROOT, cached, digest, replace_files
from level_tools import published
from mistakes import complaint, read_table, unknown
from workshop import side_by_side

HOSTED, SETTINGS = ROOT / 'Hosted', ROOT / 'Content/Data/ServiceSettings.json'
TEXTS, FACES = ROOT / 'Content/Texts', ROOT / 'Content/Fonts/fonts.json'
PLATFORM = 'android'
NETWORK = ROOT / 'Content/Data/SocialNetwork.json'
BUNDLES, ATLASES = HOSTED / 'Bundles.json', OUT / 'HostedAtlases'
ALSO_PACKAGED = [ROOT / 'Content/Levels', OUT / 'Village/Content/Regions', OUT / 'Story/Content/GameData']


def files_of(row: dict) -> dict[str, Path]:
    """The source of each of a bundle's files, by its path in the bundle."""
    found = {}
    for path, name in row.get('files', {}).items():
        source = ROOT / name
        if source.is_dir():
            found |= {f'{path}/{file.relative_to(source)}': file for file in source.rglob('*') if file.is_file()}
        elif source.exists():
            found[path] = source
        else:
            raise RuntimeError(complaint(BUNDLES, f'there is no {name}', name))
    return found


def sources() -> list[Path]:
    """The sources of the site, except Hosted/ and the art."""
    rows = read_table(BUNDLES).values()
    packaged = (file for folder in ALSO_PACKAGED for file in folder.iterdir())
    return [SETTINGS, FACES, NETWORK, *TEXTS.rglob('*.json'), *packaged,
            *(file for row in rows for file in files_of(row).values())]


def needed_by(region: int) -> list[dict]:
    """The bundles of a region of the map, as its file lists them."""
    of = lambda row: row['region'] if isinstance(row.get('region'), list) else [row.get('region')]
    rows = {name: row for name, row in read_table(BUNDLES).items() if region in of(row)}
    return [dict(BundleName=name, BundledAssets=row.get('atlases', []), BundledCharacters=row.get('characters', []),
                 BundledLanguages=row.get('texts', ['en'] if 'Texts' in row.get('files', {}) else []),
                 BundledPrefabs=row.get('contents', []),
                 SectorPrefabs=row.get('sectors', [])) for name, row in rows.items()]


def is_first(row: dict) -> bool:
    """Whether the bundle is made before the game first opens: the start asks for it, or it has no
    pictures."""
    return row.get('first', 'atlases' not in row)


def rows_of_bundles(only_first: bool) -> dict[str, dict]:
    return {name: row for name, row in read_table(BUNDLES).items() if is_first(row) or not only_first}


def atlases_of(row: dict) -> list[str]:
    """The atlases of a bundle. If it brings cakes, also those of all episodes."""
    import pictures  # noqa: F401, finds the art
    from atlases import CAKE_ATLASES
    return row.get('atlases', []) + (list(CAKE_ATLASES) if 'cakes' in row else [])


def build_atlases(target: Path, only_first: bool) -> None:
    """Draws the atlases of the bundles. Each has an index of its own."""
    import pictures
    from atlases import HOSTED_ATLASES
    if mistakes := [complaint(BUNDLES, unknown('atlas', atlas, HOSTED_ATLASES), bundle, atlas)
                    for bundle, row in read_table(BUNDLES).items() for atlas in row.get('atlases', []) if atlas not in HOSTED_ATLASES]:
        raise ValueError('\n'.join(mistakes))
    kinds = {atlas: HOSTED_ATLASES[atlas] for row in rows_of_bundles(only_first).values() for atlas in atlases_of(row)}
    drawn = pictures.draw([job for atlas, kind in kinds.items() for job in pictures.jobs_of({atlas: kind})])
    index = pictures.pack(drawn, kinds, '.webp', target)
    for atlas, part in index.items():
        made = dict(pages=part['pages'], sprites=part['sprites'], rigs=pictures.rigs_of(kinds[atlas].themes))
        (target / f'{atlas}.json').write_text(json.dumps(made))
    if not only_first:
        pictures.delete_others(target, pictures.joined(index.values())['pages'])


def pictures_of(atlas: str) -> dict[str, bytes]:
    made = json.loads((ATLASES / f'{atlas}.json').read_text())
    rigs = made.pop('rigs')
    files = {f'Pages/{page["file"]}': (ATLASES / page['file']).read_bytes() for page in made['pages'].values()}
    # The engine knows an atlas by its index, which must therefore change with the pages.
    files[f'Atlases/{atlas}.json'] = json.dumps(made | dict(state=digest(*files.values()))).encode()
    return files | {f'Rigs/{name}.json': json.dumps(rig).encode() for name, rig in rigs.items()}


def written(texts: dict) -> dict[str, str]:
    """The texts of one file by their keys, without their groups."""
    found = {}
    for key, value in texts.items():
        found |= written(value) if isinstance(value, dict) else {key: value}
    return found


def texts_of(languages: list[str]) -> dict[str, bytes]:
    source = {language: {key: text for file in sorted((TEXTS / language).rglob('*.json'))
                         for key, text in written(read_table(file)).items()} for language in languages}
    return {'Data/LanguageSource.json': json.dumps(source).encode()} if source else {}


def fonts_of(names: dict[str, str]) -> dict[str, bytes]:
    faces, files = read_table(FACES)['faces'], {}
    for name, face in names.items():
        file = faces[face]['file']
        files[f'Fonts/{name}.json'] = json.dumps(faces[face]).encode()
        files[f'FontFiles/{file}'] = (OUT / 'Fonts' / file).read_bytes()
    return files


def pack(files: dict[str, bytes]) -> bytes:
    """A bundle as the engine opens it. The same files give the same bytes."""
    files = dict(sorted(files.items()))
    index = json.dumps({path: dict(size=len(data), sha256=hashlib.sha256(data).hexdigest())
                        for path, data in files.items()})

    def write(target: Path) -> None:
        with zipfile.ZipFile(target, 'w') as archive:
            for path, data in {'index.json': index.encode(), **files}.items():
                entry = zipfile.ZipInfo(path)
                entry.external_attr = 0o100644 << 16
                # The game keeps deflated files in memory. It reads stored ones only when it shows them.
                archive.writestr(entry, data, zipfile.ZIP_STORED if path.startswith('Pages/') else zipfile.ZIP_DEFLATED)

    return cached(digest('bundle', index), '.zip', write).read_bytes()


def hash_of(data: bytes) -> str:
    return hashlib.sha256(data).hexdigest()[:32]


def write_portraits(target: Path) -> None:
    """Writes the portraits of all members of the social network, under its own paths."""
    import pictures
    import members
    of = [member for row in read_table(NETWORK).values() for member in row]
    for member, drawn in members.portraits(of).items():
        (target / member).mkdir(parents=True)
        shutil.copyfile(pictures.raster(member, drawn, 160, 160), target / member / 'picture')


def bundle_of(row: dict) -> bytes:
    files = {path: file.read_bytes() for path, file in files_of(row).items()}
    for atlas in atlases_of(row):
        files |= pictures_of(atlas)
    return pack(files | texts_of(row.get('texts', [])) | fonts_of(row.get('fonts', {})))


def place_of_bundles() -> Path:
    """Relative to the site's root."""
    return Path('Assets/Bundles', read_table(SETTINGS)['engineVersion'], PLATFORM)


def made_later() -> list[Path]:
    return [place_of_bundles() / name for name, row in read_table(BUNDLES).items() if not is_first(row)]


def fill(target: Path, only_first: bool) -> None:
    for source in ALSO_PACKAGED:
        shutil.copytree(source, target / source.name)
    # Last, because the site's own table of versions replaces a packaged one.
    shutil.copytree(HOSTED / 'Files', target, dirs_exist_ok=True)
    published.settle(target / 'Levels')
    folder = target / place_of_bundles()
    folder.mkdir(parents=True)
    rows = rows_of_bundles(only_first)
    bundles = dict(zip(rows, side_by_side(bundle_of, rows.values())))
    for name, bundle in bundles.items():
        (folder / name).write_bytes(bundle)
    manifest = pack({'Data/AssetBundleManifest.json': json.dumps({name: hash_of(bundles[name]) for name in sorted(bundles)}).encode()})
    (folder / PLATFORM).write_bytes(manifest)
    if '://' not in (members := read_table(SETTINGS)['socialNetwork']):
        write_portraits(target / members)
    (target / 'version').write_text(hash_of(manifest) + '\n')


def build(target: Path, only_first: bool) -> None:
    """Replaces each file in one step, because a game may be running on the old ones."""
    with tempfile.TemporaryDirectory(dir=target.parent) as folder:
        fill(Path(folder), only_first)
        replace_files(target, Path(folder))
