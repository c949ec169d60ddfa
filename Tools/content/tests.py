"""Tests of the content tools: /usr/bin/python3 Tools/content/tests.py"""
import random
import sys
import tempfile
import unittest
from pathlib import Path

sys.dont_write_bytecode = True
import atlas  # noqa: E402
import check  # noqa: E402
import pictures  # noqa: E402
from PIL import Image  # noqa: E402


class Folder(unittest.TestCase):

    def setUp(self):
        temporary = tempfile.TemporaryDirectory()
        self.addCleanup(temporary.cleanup)
        self.folder = Path(temporary.name)

    def write(self, name: str, text: str = '{}') -> None:
        file = self.folder / name
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text)


class Keys(Folder):

    def problems(self) -> list[str]:
        return [line.split(':')[0] for line in check.check(self.folder)]

    def test_are_unique_within_a_kind_only(self):
        self.write('Templates/Store/Offer.json')
        self.write('Clips/Offer.json')
        self.assertEqual(self.problems(), [])
        self.write('Templates/Map/Offer.json')
        self.assertEqual(self.problems(), ['Offer'])

    def test_of_texts_are_unique_within_their_language(self):
        self.write('Texts/en/Store.json', '{ "Link": "http://a.b", // a comment\n "Popups": { "Title": "Store" } }')
        self.write('Texts/fr/Store.json', '{ "Title": "Boutique" }')
        self.assertEqual(self.problems(), [])
        self.write('Texts/en/Map.json', '{ "Title": "Map", "Go": "Go", "Go": "Walk" }')
        self.assertEqual(self.problems(), ['Go', 'Title'])


class Atlas(Folder):

    def test_keeps_pictures_apart_and_repeats_their_borders(self):
        chance, sprites = random.Random(1), []
        for number in range(60):
            size, colour = (chance.randint(1, 700), chance.randint(1, 500)), (number, 255 - number, 99, 255)
            file = self.folder / f'{number}.png'
            Image.new('RGBA', size, colour).save(file)
            sprites.append(atlas.Sprite(f's{number}', file, size, {}))
        index = atlas.pack('test', sprites, False, self.folder)
        self.assertGreater(len(index['pages']), 1)
        for number, sprite in enumerate(sprites):
            drawn = index['sprites'][sprite.name]
            with Image.open(self.folder / index['pages'][drawn['page']]['file']) as page:
                x, y, edge = drawn['x'], drawn['y'], atlas.EDGE
                whole = page.crop((x - edge, y - edge, x + drawn['width'] + edge, y + drawn['height'] + edge))
            self.assertEqual(whole.getcolors(), [(whole.width * whole.height, (number, 255 - number, 99, 255))])

    def test_says_where_a_trimmed_picture_belongs(self):
        file = self.folder / 'a.png'
        picture = Image.new('RGBA', (100, 50))
        picture.paste('red', (21, 11, 49, 39))
        picture.save(file)
        drawn = atlas.pack('test', [atlas.Sprite('a', file, (2, 1), {})], False, self.folder)['sprites']['a']
        self.assertEqual(((drawn['width'], drawn['height']), drawn['offset']), ((30, 30), [.2, .2, .5, .8]))


class Pictures(unittest.TestCase):

    def test_that_cannot_be_drawn_name_themselves(self):
        with self.assertRaisesRegex(RuntimeError, 'broken_apple'):
            pictures.raster('broken_apple', '<svg', 8, 8)


if __name__ == '__main__':
    unittest.main()
