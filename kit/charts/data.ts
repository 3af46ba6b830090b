import type { ReactNode } from "react";
import type { ScaleType } from "#common/kinds.ts";
import { writeNumber } from "#core/i18n/numbers.ts";

export type ChartDatum = { name: string; value: number };

/**
 * Draws a name in its own way, such as a face for a mood. On an axis it gives SVG around the point (0, 0),
 * in a tooltip ordinary elements.
 */
export type LabelPainter = (label: { datum: ChartDatum; index: number; place: "axis" | "tooltip"; type?: ScaleType }) => ReactNode;

/** The colours of all charts, in the order of the data. */
export const chartPalette = Array.from({ length: 8 }, (_, index) => `var(--chart-${index + 1})`);

/** Equal names share a colour; the palette starts over when it runs out. */
export function colorsByName(names: string[], palette = chartPalette) {
  const distinct = [...new Set(names)];
  return new Map(distinct.map((name, index) => [name, palette[index % palette.length]!]));
}

export const toNumber = (value: unknown) => (typeof value === "number" && !Number.isNaN(value) ? value : 0);
export const sumOf = (data: ChartDatum[]) => data.reduce((sum, { value }) => sum + toNumber(value), 0);

/** "25.2%"; a share of nothing is none. */
export const formatShare = (value: number, total: number, digits = 1) => `${writeNumber(total ? (value / total) * 100 : 0, digits)}%`;

export const cutText = (text: string, length: number) => (text.length > length ? `${text.slice(0, Math.max(0, length - 3))}...` : text);

/** The upper end of a value axis with a fixed number of steps: 87 becomes 90, 1234 becomes 2000. */
export function roundUp(value: number) {
  if (value <= 0) return 1;
  const unit = 10 ** Math.floor(Math.log10(value));
  return Math.ceil(value / unit) * unit;
}

/** The labelled values of such an axis. */
export const fixedTicks = (top: number, count: number) =>
  count === 1 ? [0] : Array.from({ length: count }, (_, step) => Math.ceil((step * top) / (count - 1)));
