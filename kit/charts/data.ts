import type { ReactNode } from "react";
import type { ScaleType } from "#common/kinds.ts";
import { formatNumber } from "#core/i18n/numbers.ts";

export type ChartDatum = { name: string; value: number };

/** Renders a name in a custom way, such as a face for a mood. Returns SVG centred on (0, 0) for an axis, and HTML for a tooltip. */
export type LabelRenderer = (label: { datum: ChartDatum; index: number; context: "axis" | "tooltip"; type?: ScaleType }) => ReactNode;

/** Default chart colours. */
export const chartPalette = Array.from({ length: 8 }, (_, index) => `var(--chart-${index + 1})`);

/** Assigns colours by name. Equal names share a colour, and the palette repeats. */
export function colorsByName(names: string[], palette = chartPalette) {
  const distinct = [...new Set(names)];
  return new Map(distinct.map((name, index) => [name, palette[index % palette.length]!]));
}

export const toNumber = (value: unknown) => (typeof value === "number" && !Number.isNaN(value) ? value : 0);
export const sumOf = (data: ChartDatum[]) => data.reduce((sum, { value }) => sum + toNumber(value), 0);

/** Formats a share as "25.2%". */
export const formatShare = (value: number, total: number, digits = 1) => `${formatNumber(total ? (value / total) * 100 : 0, digits)}%`;

export const cutText = (text: string, length: number) => (text.length > length ? `${text.slice(0, Math.max(0, length - 3))}...` : text);

/** Rounds up to the end of an axis: 87 becomes 90, 1234 becomes 2000. */
export function roundUp(value: number) {
  if (value <= 0) return 1;
  const unit = 10 ** Math.floor(Math.log10(value));
  return Math.ceil(value / unit) * unit;
}

/** Returns the values for a fixed number of labels on an axis, from 0 to its end. */
export const fixedTicks = (end: number, count: number) =>
  count === 1 ? [0] : Array.from({ length: count }, (_, step) => Math.ceil((step * end) / (count - 1)));
