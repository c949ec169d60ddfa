"""The inbox, and the friends in the task manager: pictures of rows, and of empty pages."""
from characters import FRIENDS
from draw import *
from hero import DIZ
from service_popups import heart

SKY = down(0, 300, '#63C8FF', '#B9ECFF', '#EEFBFF')


def letter():
    """An envelope with a heart as its seal."""
    return (solid(box(14, 34, 132, 100, 16), 'white', rim=6) + line('M24 126L66 84M136 126L94 84', '#A9CDF2', 5)
            + solid(polygon([(16, 35), (144, 35), (80, 96)], 14), 'white', rim=5, depth=.6) + heart(80, 88, .21))


def present():
    """A present that came by post."""
    ribbon = flat(box(66, 56, 28, 92, 3), down(56, 148, '#FFE58A', '#FFC421', '#F08C00'))
    bow = solid(path('M80 46C62 10 26 14 32 36C36 50 60 50 80 46C98 10 134 14 128 36C124 50 100 50 80 46Z'), 'gold', rim=5)
    return (solid(box(22, 62, 116, 86, 14), 'blue', rim=6) + ribbon + solid(box(12, 44, 136, 34, 12), 'blue', rim=6, drop=False)
            + flat(box(66, 45, 28, 32, 3), '#FFC421') + bow + solid(circle(80, 46, 11), 'gold', rim=4, drop=False)
            + highlight('M34 82V116', 7, .8))


def nobody():
    """Stands in for a portrait that is missing."""
    bust = circle(100, 84, 32) + path('M38 176C40 138 66 124 100 124C134 124 160 138 162 176Z')
    return flat(box(20, 18, 160, 160, 44), down(18, 178, '#B9E4FF', '#7CC4FA')) + clip(box(20, 18, 160, 160, 44), flat(bust, '#FFFFFF', .75))


def company():
    """Diz and his friends look over the edge of the card that invites more."""
    faces = (FRIENDS['red_panda'].pose('laughing', left='wave'), FRIENDS['alpaca'].pose(right='wave'),
             DIZ.pose('laughing', left='cheer', right='cheer'))
    places = ((16, 46, .44), (446, 46, .44), (208, 18, .52))
    hills = path('M0 214C120 150 240 190 360 178C500 160 620 160 720 206V300H0Z')
    land = flat(box(0, 0, 720, 300, 0), SKY) + flat(hills, down(160, 300, '#C3F481', '#6BD463', '#3DBB5C'))
    return clip(box(4, 4, 712, 292, 34), land + ''.join(place(face, *where) for face, where in zip(faces, places)))


def three():
    """`company` on a tile as large as a portrait."""
    window = box(18, 16, 164, 164, 44)
    heads = place(FRIENDS['red_panda'].portrait(), -2, 4, .21) + place(FRIENDS['alpaca'].portrait(), 76, 4, .21) + place(
        DIZ.portrait('laughing'), 31, 76, .23)
    return (solid(box(12, 10, 176, 176, 50), 'white', rim=6, ink='#0F3F9E', depth=.5)
            + clip(window, flat(window, down(16, 180, '#63C8FF', '#B9ECFF', '#8BE05A')) + heads))


def letter_box():
    """The letter box that replaces the rows once all mail is read."""
    case = path('M96 96Q96 24 168 24H292Q364 24 364 96V196H96Z')
    door = path('M96 96Q96 24 168 24Q240 24 240 96V196H96Z')
    heart = path('M168 176C140 158 130 146 132 132C136 118 156 118 168 134C180 118 200 118 204 132C206 146 196 158 168 176Z')
    return (solid(box(206, 180, 42, 106, 8), 'wood', rim=5) + solid(case, 'blue', rim=7) + solid(door, 'white', rim=6)
            + flat(box(124, 90, 88, 16, 8), '#3E6BB8') + flat(heart, '#FF3355')
            + line('M320 112V44', '#A65F00', 14) + solid(box(314, 36, 52, 34, 8), 'yellow', rim=5))


PICTURES = dict(mail_letter=(160, 160, letter()), mail_present=(160, 160, present()), avatar_nobody=(200, 200, nobody()),
                invite_friends=(720, 300, company()), avatar_friends=(200, 200, three()), mail_all_read=(460, 300, letter_box()))
