"""White signs for blue buttons and plates, in one style: thick, round, with a blue rim."""
from draw import *

RIM, HOLE = '#2B57B5', '#3D86E6'


def sign(shape, extra=''):
    return solid(shape, 'white', rim=6, ink=RIM, depth=.6) + extra


def stroke(d, width=20):
    """A sign made of one thick line."""
    return (place(line(d, NIGHT, width + 10, .3), 0, 5) + line(d, RIM, width + 12) + line(d, '#B9D8F7', width)
            + place(line(d, '#FFFFFF', width - 5), 0, -2))


def gear():
    teeth = ''.join(turn(box(53, 8, 22, 30, 7), angle, 64, 62) for angle in range(0, 360, 45))
    return sign(teeth + circle(64, 62, 41), flat(circle(64, 62, 18), RIM) + flat(circle(64, 64, 16), HOLE))


def speaker(waves):
    body = path('M16 48Q16 42 22 42H36L58 24Q66 18 66 28V96Q66 106 58 100L36 82H22Q16 82 16 76Z')
    return stroke(waves, 11) + sign(body)


def note():
    shape = path('M48 26Q48 20 54 19L100 10Q108 9 108 16V84A17 14 0 1 1 96 71V42L60 49V96A17 14 0 1 1 48 83Z')
    return sign(shape)


def lock():
    bow = 'M42 58V42A22 22 0 0 1 86 42V58'
    return (line(bow, '#3B5288', 25) + line(bow, '#F2F9FF', 13) + solid(box(24, 54, 80, 60, 18), 'gold', rim=6)
            + flat(circle(64, 78, 8) + path('M60 80H68L71 98H57Z'), '#7A4300') + highlight('M34 76Q34 65 44 64', 6))


def clock():
    return (solid(circle(64, 64, 46), 'gold', rim=6) + flat(circle(64, 64, 34), '#FFFFFF')
            + line('M64 42V65L79 74', '#14307E', 9) + highlight('M24 58Q27 38 44 28', 6))


def letter():
    return sign(box(12, 26, 104, 76, 16), line('M20 38L58 70Q64 75 70 70L108 38', HOLE, 9))


def friends():
    coat = lambda x, y: path(f'M{x - 30} {y + 32}Q{x - 30} {y} {x} {y}Q{x + 30} {y} {x + 30} {y + 32}Z')
    bust = lambda x, y: circle(x, y, 18) + coat(x, y + 24)
    return sign(bust(84, 36)) + sign(bust(46, 46))


def gift():
    bow = 'M64 36Q40 8 32 24T64 36Q88 8 96 24T64 36'
    ribbon = flat(box(55, 36, 18, 78, 2), '#FFC421') + line(bow, '#9A5200', 15) + line(bow, '#FFC421', 8)
    lid = solid(box(12, 36, 104, 26, 10), 'red', rim=5, drop=False)
    return solid(box(20, 54, 88, 60, 12), 'red', rim=5) + lid + ribbon


def chat():
    shape = path('M34 20H94Q114 20 114 40V68Q114 88 94 88H62L40 108Q32 114 32 104V88Q14 86 14 68V40Q14 20 34 20Z')
    return sign(shape, flat(circle(42, 54, 7) + circle(64, 54, 7) + circle(86, 54, 7), HOLE))


def globe():
    return sign(circle(64, 64, 48), line('M64 20Q34 64 64 108Q94 64 64 20M20 64H108M28 42H100M28 86H100', HOLE, 6))


def cup():
    handles = line('M36 32H18Q18 62 42 64M92 32H110Q110 62 86 64', '#9A5200', 19) + line(
        'M36 32H18Q18 62 42 64M92 32H110Q110 62 86 64', '#FFC421', 8)
    return (handles + solid(path('M56 72H72L76 98H92Q96 98 96 110H32Q32 98 36 98H52Z'), 'gold', rim=5)
            + solid(path('M32 16H96Q98 76 64 80Q30 76 32 16Z'), 'gold', rim=5, drop=False)
            + highlight('M42 28Q42 46 48 56', 7))


def shop():
    step = 104 / 5
    flap = lambda x: path(f'M{x:.1f} 20H{x + step:.1f}V54A{step / 2:.1f} {step / 2:.1f} 0 0 1 {x:.1f} 54Z')
    cloth = ''.join(flat(flap(12 + i * step), ('#FF3355', '#FFFFFF')[i % 2]) for i in range(5))
    return sign(box(20, 46, 88, 64, 10), flat(box(34, 74, 26, 36, 6), HOLE) + flat(box(68, 74, 28, 22, 5), '#FFD43A')
                ) + outline(box(12, 20, 104, 34, 6), '#9C0738', 5) + cloth


def film():
    """The sign of a rewarded advertisement."""
    return sign(box(12, 28, 104, 72, 18), flat(path('M52 46Q52 40 58 43L84 59Q90 64 84 69L58 85Q52 88 52 82Z'), HOLE))


def house():
    return sign(path('M64 14L114 58Q118 66 108 66H102V102Q102 110 94 110H76V80H52V110H34'
                     'Q26 110 26 102V66H20Q10 66 14 58Z'))


def basket():
    """The sign to delete something."""
    return sign(box(20, 22, 88, 16, 7) + path('M30 44H98L92 102Q91 112 80 112H48Q37 112 36 102Z'),
                line('M52 58L54 96M76 58L74 96', HOLE, 7))


def infinity():
    """The sign of unlimited lives."""
    return stroke('M64 64C50 44 40 38 30 40C12 44 12 84 30 88C40 90 50 84 64 64C78 44 88 38 98 40C116 44 116 84 98 88'
                  'C88 90 78 84 64 64Z', 12)


def camera():
    """The sign to take a picture."""
    return sign(box(14, 38, 100, 68, 16) + path('M44 40L52 24H76L84 40Z'), flat(circle(64, 72, 23), HOLE) + flat(circle(64, 72, 11), '#FFFFFF'))


PICTURES = {f'icon_{name}': (128, 128, body) for name, body in dict(
    settings=gear(),
    pause=sign(box(28, 20, 28, 86, 12) + box(72, 20, 28, 86, 12)),
    play=sign(path('M36 28Q36 14 50 20L102 54Q112 62 102 70L50 106Q36 112 36 98Z')),
    back=stroke('M78 26L40 62L78 98'),
    forward=stroke('M50 26L88 62L50 98'),
    down=stroke('M28 46L64 84L100 46'),
    download=stroke('M64 18V76M36 52L64 80L92 52M26 108H102', 17),
    repeat=stroke('M98 40A42 42 0 1 0 104 72M102 16V42H76', 14),
    home=house(),
    sound=speaker('M84 44Q96 62 84 80M100 30Q120 62 100 94'),
    music=note(),
    lock=lock(),
    clock=clock(),
    mail=letter(),
    friends=friends(),
    gift=gift(),
    chat=chat(),
    language=globe(),
    cup=cup(),
    store=shop(),
    film=film(),
    camera=camera(),
    info=sign(circle(64, 22, 12) + path('M44 46H74V92H86V108H42V92H54V62H44Z')),
    help=stroke('M42 42Q44 20 65 20Q88 22 86 44Q84 58 64 66V76M64 102V103', 16),
    search=stroke('M80 78L108 106M54 22A32 32 0 1 0 54.1 22', 14),
    edit=sign(turn(path('M50 10H78V92L64 114L50 92Z'), 40, 64, 62)),
    infinity=infinity(),
    bin=basket(),
).items()}
