"""The designers' desk: small plain controls, and the signs of the file browser."""
from draw import *
from interface import INK, sliced

LINE, PALE = '#7FB2EC', '#B9D9F7'


def plate():
    """A plate on the night-blue desk."""
    return (soft(box(6, 9, 52, 50, 12), '#04103F', .5, 3) + flat(box(3, 3, 58, 55, 13), INK)
            + flat(box(5, 5, 54, 51, 11), down(5, 56, '#FFFFFF', '#E4F3FF')))


def hollow():
    return flat(box(1, 1, 46, 46, 9), PALE) + flat(box(2, 3, 44, 43, 8), '#DCEEFE')


def small_field():
    return flat(box(1, 1, 46, 40, 8), '#2B7BE0') + flat(box(3, 3, 42, 36, 6), PALE) + flat(box(3, 5, 42, 34, 6), '#FFFFFF')


def key(rim, lip, face):
    """A flat button. Its face can be tinted where it is white."""
    return (flat(box(1, 1, 46, 42, 9), rim) + flat(box(3, 3, 42, 38, 7), lip) + flat(box(3, 3, 42, 35, 7), face))


def check(on):
    ring = flat(box(2, 2, 32, 32, 8), '#2B7BE0') + flat(box(4, 4, 28, 28, 6), '#FFFFFF' if not on else '#25B1FF')
    return ring + (line('M10 18L16 24L26 12', '#FFFFFF', 5) if on else flat(box(4, 4, 28, 4, 3), PALE))


def sheet():
    paper = path('M24 8H62L84 30V88H24Z')
    words = 'M36 46H72M36 58H72M36 70H60'
    return outline(paper, INK, 4) + flat(paper, down(8, 88, '#FFFFFF', '#E4F3FF')) + flat(
        path('M62 8L84 30H62Z'), PALE) + line(words, LINE, 5)


def folder(front='#FFC421', back='#F08C00'):
    tail = path('M10 20H40L48 30H86V80H10Z')
    leaf = path('M10 38H86V80Q86 84 82 84H14Q10 84 10 80Z')
    return (outline(tail, '#9A5200', 4) + flat(tail, back) + outline(leaf, '#9A5200', 4) + flat(
        leaf, down(38, 84, '#FFE58A', front)))


def up():
    """The sign to leave a folder."""
    arrow = 'M48 78V26M26 46L48 22L70 46'
    return line(arrow, INK, 20) + line(arrow, '#25B1FF', 12)


def drive():
    case = box(10, 30, 76, 40, 10)
    return (outline(case, INK, 4) + flat(case, down(30, 70, '#FFFFFF', '#A9CDF2')) + line('M20 54H52', LINE, 6)
            + flat(circle(72, 54, 6), '#33CF4F'))


PICTURES = dict(
    editor_plate=sliced(64, 64, plate(), 18, 18),
    editor_well=sliced(48, 48, hollow(), 12, 12),
    editor_field=sliced(48, 42, small_field(), 12, 12),
    editor_key=sliced(48, 44, key(LINE, '#D2E4F7', '#FFFFFF'), 12, 12),
    editor_key_blue=sliced(48, 44, key(INK, '#0C78EE', down(3, 38, '#6CC8FF', '#25A0FA')), 12, 12),
    editor_key_green=sliced(48, 44, key('#0A5A33', '#0E9E48', down(3, 38, '#7DE56C', '#33CF4F')), 12, 12),
    editor_check=(36, 36, check(False)),
    editor_check_on=(36, 36, check(True)),
    editor_arrow=(28, 28, line('M6 10L14 18L22 10', '#2B7BE0', 5)),
    editor_file=(96, 96, sheet()),
    editor_folder=(96, 96, folder()),
    editor_up=(96, 96, up()),
    editor_drive=(96, 96, drive()),
)
