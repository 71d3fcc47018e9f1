/** Bright colours, twelve a palette; a celebration takes one palette and uses its colours in order. */
export const CELEBRATION_PALETTES: readonly (readonly string[])[] = [
  "#f59e0b #009688 #e2593f #3b7cc4 #f2c43d #1f9d60 #d9733f #6f8fd8 #f59e0b #009688 #e2593f #1f9d60",
  "#f2c43d #ee9a4d #e2593f #d9733f #f59e0b #ffd166 #ef6f6c #f4a261 #f2c43d #ee9a4d #e76f51 #f59e0b",
  "#009688 #3b7cc4 #1f9d60 #6f8fd8 #46ada2 #5cb8e4 #009688 #8fd0c3 #3b7cc4 #7ac74f #1f9d60 #5cb8e4",
  "#8b6fd8 #e26fa6 #f59e0b #6f8fd8 #d9733f #c77dde #f2c43d #e2593f #8b6fd8 #5cb8e4 #e26fa6 #f2c43d",
  "#e2593f #f59e0b #f2c43d #1f9d60 #009688 #5cb8e4 #3b7cc4 #8b6fd8 #e26fa6 #ee9a4d #7ac74f #46ada2",
].map((colours) => colours.split(" "));

export const CELEBRATION_EMOJI = ["⭐", "🌟", "✨", "💫", "🎉", "🎊", "🏆", "🔥", "👏", "🌈", "💎", "🚀"];

export const ENCOURAGEMENT_EMOJI = ["💪", "👊", "🙌", "✊", "💡", "🌱", "🛡\u{fe0f}", "🎯", "⚓"];

/** Corner radius of a circle, a softened square and a square. */
export const PARTICLE_SHAPES = ["50%", "20%", "0"] as const;

export type Random = () => number;

export function pick<Value>(values: readonly Value[], random: Random): Value {
  return values[Math.floor(random() * values.length)]!;
}

export const between = (low: number, high: number, random: Random): number => low + random() * (high - low);
