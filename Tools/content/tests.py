"""Tests of the content tools: /usr/bin/python3 Tools/content/tests.py"""
import random
import sys
import tempfile
import unittest
from pathlib import Path
from unittest import mock

sys.dont_write_bytecode = True
import atlas  # noqa: E402
import build  # noqa: E402
import cache  # noqa: E402
import cakes  # noqa: E402
import materials  # noqa: E402
import numpy as np  # noqa: E402
import pictures  # noqa: E402
import scores  # noqa: E402
import sounds  # noqa: E402
import whistles  # noqa: E402
from map_tools import checks, curves, depth, homecoming  # noqa: E402
from map_tools.art import Drawing  # noqa: E402
from map_tools.notation import Point  # noqa: E402
from map_tools.region import Region, Table, is_inside  # noqa: E402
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


class Atlas(Folder):

    def test_keeps_pictures_apart_and_repeats_their_borders(self):
        chance, sprites = random.Random(1), []
        for number in range(60):
            size, colour = (chance.randint(1, 700), chance.randint(1, 500)), (number, 255 - number, 99, 255)
            file = self.folder / f'{number}.png'
            Image.new('RGBA', size, colour).save(file)
            sprites.append(atlas.Sprite(f's{number}', file, size, {}))
        index = atlas.pack('test', sprites, False, '.png', self.folder)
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
        drawn = atlas.pack('test', [atlas.Sprite('a', file, (2, 1), {})], False, '.png', self.folder)['sprites']['a']
        self.assertEqual(((drawn['width'], drawn['height']), drawn['offset']), ((30, 30), [.2, .2, .5, .8]))


class Pictures(Folder):

    def test_that_cannot_be_drawn_name_themselves(self):
        with self.assertRaisesRegex(RuntimeError, 'broken_apple'):
            pictures.raster('broken_apple', '<svg', 8, 8)

    def test_are_packed_again_after_an_interruption(self):
        def pack(colour: str) -> tuple:
            file = self.folder / f'{colour}.png'
            Image.new('RGBA', (8, 8), colour).save(file)
            made = pictures.pack_changed(pictures.Packing('a', [atlas.Sprite('a', file, (1, 1), {})], True, '.png', self.folder))
            with Image.open(self.folder / made['pages']['a']['file']) as page:
                return page.getpixel((0, 0))

        (self.folder / 'parts').mkdir()
        red = pack('red')
        with mock.patch.object(Path, 'write_text', side_effect=KeyboardInterrupt), self.assertRaises(KeyboardInterrupt):
            pack('blue')
        self.assertEqual(pack('red'), red)
        (self.folder / 'a.png').write_bytes(b'')  # by a power cut
        self.assertEqual(pack('red'), red)


class Cache(Folder):

    def test_makes_files_again_that_a_power_cut_has_emptied(self):
        with mock.patch.object(cache, 'FOLDER', self.folder):
            self.write('a.txt', '')
            self.assertEqual(cache.cached('a', '.txt', lambda file: file.write_text('made')).read_text(), 'made')
        self.write('stamp', '')
        self.assertEqual(cache.recalled(self.folder / 'stamp'), {})

    def test_repeats_a_step_of_which_a_power_cut_has_emptied_a_file(self):
        made = mock.Mock(side_effect=lambda folder: (folder / 'page').write_text('made'))
        with mock.patch.multiple(build, OUT=self.folder, prune=mock.Mock()):
            for _ in range(2):
                build.renew('Step', [], made)
            made.assert_called_once()
            self.write('Step/page', '')
            build.renew('Step', [], made)
        self.assertEqual((self.folder / 'Step/page').read_text(), 'made')

    def test_keeps_nothing_of_an_older_site(self):
        self.write('site/Bundles/1.0/android/cakes')
        self.write('made/Bundles/1.1/android/cakes', 'new')
        cache.replace_files(self.folder / 'site', self.folder / 'made')
        self.assertEqual([str(path.relative_to(self.folder / 'site')) for path in sorted((self.folder / 'site').rglob('*'))],
                         ['Bundles', 'Bundles/1.1', 'Bundles/1.1/android', 'Bundles/1.1/android/cakes'])


class Scores(Folder):

    def test_are_written_out(self):
        bars = 'C2 .[FA] | D2 .[FA] | D2 .[FA] | '
        short = '%%chord F C F A\n%%chord Dm D F A\nV:1\n%%figure h2 .[ij] : F Dm*2\nV:2\n%%like 1'
        self.assertEqual(scores.write_out(short), f'V:1\n{bars}\nV:2\n{bars}\n')

    def test_are_refused_for_held_notes_that_whistle(self):
        clarinet, recorder, marimba, quarter = 71, 74, 12, 480
        for program, length, told in ((clarinet, 2, ['program 71 on D5']), (clarinet, .25, []), (recorder, 2, []), (marimba, 2, [])):
            with self.subTest(program=program, length=length):
                track = [[0, bytes([0xC0, program])], [0, bytes([0x90, 74, 80])], [int(length * quarter), bytes([0x80, 74, 0])]]
                self.assertEqual(whistles.whistles(quarter, [track], self.folder), told)


class Recipes(Folder):

    def test_name_the_line_that_is_wrong(self):
        for line, problem in (('length 0,95', '0,95 is no number like 0.95'), ('0 -2 synth 0,4 sine 300', 'no number like 0.4'),
                              ('0 -2 marimbaa c', 'Is it marimba'), ('lenght 0.95', 'nobody understands'), ('finish treble -4', '')):
            with self.subTest(line), mock.patch.object(sounds, 'ROOT', self.folder):
                self.write('pop.txt', f'# a bubble\n{line}\n\n0 -2 marimba c')
                recipe = sounds.Recipe(self.folder / 'pop.txt')
                self.assertEqual(len(recipe.mistakes), bool(problem))
                self.assertRegex(''.join(recipe.mistakes), f'^pop.txt:2: .*{problem}' if problem else '^$')


class Takes(unittest.TestCase):

    def test_stay_in_the_scale(self):
        f, a, c = 65, 69, 72
        for shift, told in ((0, [f, a, c]), (2, [67, 72, 74]), (-2, [62, 67, 69])):
            with self.subTest(shift=shift):
                self.assertEqual([sounds.shifted(bytes([0x90, pitch, 80]), shift)[1] for pitch in (f, a, c)], told)


class Materials(unittest.TestCase):

    def test_differ_by_colour_rhythm_and_length_and_not_by_a_note(self):
        def knocks(pitch: float, *starts: float, length: float = .05) -> np.ndarray:
            time = np.arange(materials.RATE // 2) / materials.RATE
            return sum(np.sin(2 * np.pi * pitch * time) * ((start <= time) & (time < start + length)) for start in starts)[:, np.newaxis]
        wood = materials.picture(knocks(440, 0, .1))
        for told, other, is_alike in (('a note higher', knocks(494, 0, .1), True), ('brighter', knocks(1760, 0, .1), False),
                                      ('in another rhythm', knocks(440, .05, .25), False),
                                      ('longer', knocks(440, 0, length=.4), False)):
            with self.subTest(told):
                self.assertEqual(materials.alike([wood], [materials.picture(other)]) > 70, is_alike)


class Village(Folder):
    """Descriptions of regions, read from a small table of things."""

    def region(self, text: str) -> Region:
        self.write('Things.table', 'ground meadow: #7FD668\nroad stream: #42BDFB closed\ntree: round .3; sways\n'
                   'hut: house 2x1; picture cottage; smoke .5,2\nrug: flat')
        self.write('Region2.region', f'region 2 "Mill"\n{text}')
        return Region(self.folder / 'Region2.region', Table(self.folder / 'Things.table'))

    def test_says_what_stands_where(self):
        region = self.region('tree 1,2 -3,.5  # a comment\n'
                             'choice R2_Well 4,-1 5,-1 round .7\n  2 "Golden well" 500 disabled; bob tree 0,1\n'
                             'prop hut 1,1 nap Bear Diz after 14; face 90')
        self.assertEqual(region.mistakes, [])
        self.assertEqual([(thing.name, thing.at) for thing in region.things], [('tree', (1, 2)), ('tree', (-3, .5))])
        well = region.slots['R2_Well']
        self.assertEqual([look.picture for look in well.looks], ['r2_well_0', 'r2_well_1', 'r2_well_2'])
        golden = well.looks[2]
        self.assertEqual((golden.name, golden.price, golden.disabled, golden.parts[0].picture),
                         ('Golden well', 500, True, 'tree'))
        hut = region.props[0]
        self.assertEqual((hut.users, hut.after, hut.face, hut.thing.looks.picture), (['Bear', 'Diz'], '14', 90, 'cottage'))

    def test_names_file_and_line_of_each_mistake(self):
        for line, problem in (('elm 1,2', 'no "elm"'), ('tree', 'no line begins with "tree"'), ('row tree 1,2', 'missing'),
                              ('road stream wide 1,2 3,4', 'width is wanted, not "wide"'),
                              ('choice R1_Well 1,2 flat', 'begins with R2_'), ('landmark R2_Mill 1,2', 'stand on'),
                              ('  1 "Golden" 500', 'no slot'), ('horizon peaks 9', 'first region')):
            with self.subTest(line):
                mistakes = self.region(f'tree 0,0\n{line}\ntree 1,1').mistakes
                self.assertEqual(len(mistakes), 1)
                self.assertRegex(mistakes[0], f'^Region2.region:3: .*{problem}')

    def test_finds_what_does_not_fit_the_story_or_the_drawings(self):
        region = self.region('elm 1,1\nlandmark R2_Well 1,2 flat\nchoice R2_Picnic 4,4 flat\n  1 "Rug" 100\n'
                             'prop hut 1,1 fly Bear Elsa after 990\nwaypoint 1,2')

        class Art:
            has = staticmethod(lambda picture: picture in ('tree', 'r2_well_0', 'r2_well_1', 'r2_well_2', 'r2_picnic_0'))

        found = '\n'.join(checks.mistakes(region, Art()))
        for problem in ('no picture cottage for hut', 'region:3: no quest brings look 1', 'region:4: there is no picture r2_picnic_1',
                        'look 1 costs 100', 'region:6: there is nobody called Elsa', 'nobody can "fly"', 'no quest 990',
                        '1 waypoints are too few'):
            self.assertIn(problem, found)

    def test_greets_the_player_with_a_whole_building(self):
        class Art:
            all = {f'r2_mill_{look}': Drawing('', 4, 5, (2, 5), '') for look in range(3)}
            drawn = staticmethod(lambda names, scale: {name: Image.new('RGBA', (4 * scale, 5 * scale), 'red') for name in names})

        for mill, waypoint, problem in (('-8,1', '-8,-2.5', ''),
                                        ('-8,6', '-8,-2.5', 'no building'),  # the roof is cut
                                        ('-8,1', '-4,-2.5', 'no building'),  # half of it stands behind notices
                                        ('-8,1', '-8,1', 'no building'),  # the greeting hides it
                                        ('-8,1', '-15.5,-2.5', 'behind the notices')):
            with self.subTest(mill=mill, waypoint=waypoint):
                region = self.region(f'landmark R2_Mill {mill} flat; greets\nwaypoint {waypoint}')
                found = [mistake for mistake in homecoming.mistakes([region], Art()) if mistake.endswith('upright')]
                self.assertEqual(len(found), bool(problem))
                self.assertIn(problem, ''.join(found))

    def test_draws_in_front_what_stands_before_the_line_of_a_foot(self):
        things = self.region('').table.things
        standing = [(things['tree'].foot, Point(-1, .7)),  # lower than the hut's right end, but behind its front
                    (things['hut'].foot, Point(0, 0)), (things['tree'].foot, Point(1.2, .2)),
                    (things['rug'].foot, Point(0, 5))]
        self.assertEqual(depth.order(standing), [3, 0, 1, 2])

    def test_lets_a_stream_be_crossed_only_where_it_is_open(self):
        stream = self.region('road stream 2 open 0,0 1  -5,0 5,0').surfaces[0]
        water = curves.closed(curves.smooth(stream.points), stream.width, stream.opening)
        wet = [x / 10 for x in range(-45, 46) if any(is_inside(Point(x / 10, .3), part) for part in water)]
        self.assertEqual([x for x in range(-4, 5) if x not in wet], [0])


class Cakes(unittest.TestCase):
    """A cake has four numbers. These are the tests of those in texts and items."""

    def test_the_first_cake_of_the_second_episode(self):
        layers = [dict(cost=300, patterns=[dict(name=f'{layer}{choice}') for choice in range(3)]) for layer in range(5)]
        table = {'first': dict(episode=0, layers=layers[:3])}
        table |= {f'cake{i}': dict(episode=1 + i // 5, name=f'Cake {i}', short=str(i), layers=layers) for i in range(10)}
        episodes = [dict(id='', unlockLevel=0)] * 3
        cakes.check(episodes, table)
        names = cakes.names(table)
        self.assertEqual('Cake 5', names['CakeDecorator_CakeName_5'])
        self.assertEqual('42', names['CakeDecorator_Decorate_Pattern_Text_6_4_2'])
        sold = [bundle['Id'] for bundle in cakes.bundles(episodes, table, {})]
        self.assertEqual(159, len(set(sold)))
        self.assertIn('CAKE_PATTERN_2_0_4_2_BUNDLE', sold)
        self.assertNotIn('CAKE_PATTERN_0_0_3_0_BUNDLE', sold)
        with self.assertRaises(RuntimeError):
            cakes.check(episodes, dict(reversed(table.items())))


if __name__ == '__main__':
    unittest.main()
