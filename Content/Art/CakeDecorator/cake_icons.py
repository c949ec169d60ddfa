"""The patterns of an episode's cakes, and the whole cakes, as the interface shows them."""
from cake_layers import cakes_of, dressed, tiers_of
from cake_layers import pictures_of as layers_of
from draw import place
from tiers import TILT, Tier

ICON, BIG, SMALL = 160, 420, 140  # sides of a pattern's icon, and of a whole cake's two


def pattern_icon(cake, number, form):
    """A little layer with the pattern. It is so wide that its three to five sweets can be told
    apart."""
    whole, top = tiers_of(cake)[number], number == len(cake['layers']) - 1
    tier = Tier(104, 96, whole.section, whole.profile)
    drawn = dressed(tier, cake, cake['layers'][number]['patterns'][form - 1], cake['flavours'][form - 1], top)
    return ICON, ICON, place(drawn, ICON / 2, ICON - (24 if top else 40), .52 if top else .61)


def stacked(name, cake, layers, side):
    """The whole cake in its first flavour, from the finished pictures of its layers."""
    tiers = tiers_of(cake)
    height, out, lift = sum(tier.height for tier in tiers) + 130, '', 0
    size = side * .94 / max(height + tiers[0].r * TILT, 2 * max(tier.r for tier in tiers) * 1.1)
    for number, tier in enumerate(tiers):
        drawn = layers[f'decorated_{name}_{number}_1']
        x, y = drawn.pivot
        out += (f'<image href="picture:decorated_{name}_{number}_1" x="{side / 2 - x * size:.1f}" '
                f'y="{side * .96 - tiers[0].r * TILT * size - (lift + y) * size:.1f}" '
                f'width="{drawn.width * size:.1f}" height="{drawn.height * size:.1f}"/>')
        lift += tier.height
    return side, side, out


def pictures_of(episode):
    cakes, layers = cakes_of(episode), layers_of(episode)
    found = {f'pattern_{name}_{number}_{form}': pattern_icon(cake, number, form)
             for name, cake in cakes.items() for number in range(len(cake['layers'])) for form in (1, 2, 3)}
    for name, cake in cakes.items():
        found |= {f'cake_big_{name}': stacked(name, cake, layers, BIG), f'cake_small_{name}': stacked(name, cake, layers, SMALL)}
    return found
