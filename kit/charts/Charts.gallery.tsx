/*
 * Registers example charts with the gallery, one render function per title. The sample data is
 * built once at module level and shared between examples, so the arrays keep their identity when
 * an example renders again. The examples also cover edge cases: a sum of zero, more entries than
 * the default pie height holds, and labels drawn as SVG.
 */
import { gallery } from "../gallery/gallery.ts";
import { BarChart } from "./BarChart.tsx";
import type { ChartDatum, LabelRenderer } from "./data.ts";
import { FunnelChart } from "./FunnelChart.tsx";
import { PieChart } from "./PieChart.tsx";
import { StackedBarChart } from "./StackedBarChart.tsx";

/**
 * Entries follow the property order of the object: names are kept as written, but integer-like
 * keys such as "1" come first in ascending order.
 */
const toData = (values: Record<string, number>): ChartDatum[] => Object.entries(values).map(([name, value]) => ({ name, value }));
const steps = toData({ Application: 46, "Phone screen": 31, Interview: 22, "Test task": 14, Offer: 7, "Trial day": 4 });
const people = toData({
  "Product designer": 34,
  "Backend engineer": 58,
  "QA engineer": 21,
  "Office coordinator": 12,
  "Account executive": 27,
  "Data analyst": 18,
  "Support specialist": 9,
  "Legal counsel": 6,
});
const sources = toData({ "Talent network": 68, "Company site": 41, "Job board": 27, Referral: 19, Agency: 8 });
/**
 * Values fall from 30 to 1. With more than 24 entries and no container class, PieChart sets its
 * height to 30.5rem.
 */
const many = Array.from({ length: 30 }, (_, index) => ({ name: `Source ${index + 1}`, value: 30 - index }));
const moods = toData({ "1": 1, "2": 0, "3": 2 });
/** Renders a sad, neutral or happy mouth in place of the names "1", "2" and "3". */
const renderMood: LabelRenderer = ({ datum: { name }, context }) => {
  // The name shifts the curve's control point: "1" gives -5, which bends the line upwards, "2"
  // gives 0 and a flat line, "3" gives 5 and a smile, because y grows downwards in SVG.
  const mouth = <path d={`M-5 4q5 ${(Number(name) - 2) * 5} 10 0`} fill="none" stroke="currentColor" strokeWidth={2} />;
  // The axis is already inside an SVG, but the tooltip is HTML and needs an SVG element around the
  // path.
  if (context === "axis") return mouth;
  return (
    <svg viewBox="-8 -4 16 16" className="inline size-4">
      {mouth}
    </svg>
  );
};
const paper = "rounded-lg border border-line bg-surface p-5";

export default gallery("Charts", {
  Bars: () => (
    <div className={`h-72 ${paper}`}>
      <BarChart data={steps} options={{ showLegend: true, ticks: 4, xAxisOrientation: "horizontal" }} />
    </div>
  ),
  "Bars with long names": () => (
    <div className={`h-72 ${paper}`}>
      <BarChart data={people} options={{ xAxisOrientation: "angled" }} />
    </div>
  ),
  "Bars with drawn names": () => (
    <div className={`h-56 ${paper}`}>
      <BarChart data={moods} options={{ ticks: 4, type: "mood", customLabel: renderMood }} />
    </div>
  ),
  Pie: () => (
    <div className={paper}>
      <PieChart data={sources} options={{ percentage: true }} container={{ className: "h-64 w-full" }} />
    </div>
  ),
  "Pie of nothing": () => (
    <PieChart data={toData({ One: 0, Two: 0 })} options={{ percentage: true }} container={{ className: "h-24 w-full" }} />
  ),
  "Pie of many": () => <PieChart data={many} />,
  // The values add up to 124, so the first stage takes 46/124, about 37% of the height.
  Funnel: () => (
    <div className={paper}>
      <FunnelChart data={steps} container={{ className: "h-64 w-full" }} />
    </div>
  ),
  "Shares of a total": () => (
    <div className={paper}>
      <StackedBarChart
        data={{ series: { Images: 18.4, Documents: 11.2, Video: 8.6, Audio: 2.1, Other: 3.3 }, total: 64 }}
        options={{ showLegend: true, getTooltipText: ([start, end]) => `${(end - start).toFixed(1)} GB` }}
      />
    </div>
  ),
});
