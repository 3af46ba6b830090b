// Icons that the icon set lacks, drawn in its style.
import { DocumentPersonRegular, PersonMailRegular, TreeEvergreenRegular } from "@fluentui/react-icons";
import { svgIcon } from "./svgIcon.tsx";

const lines = { fill: "none", stroke: "currentColor", strokeLinecap: "round", strokeLinejoin: "round" } as const;

/** Person in curly braces, for placeholders that are replaced per recipient. */
export const DynamicFieldIcon = /* @__PURE__ */ svgIcon(
  20,
  <>
    <path d="M5.5 3.5C4.2 3.5 3.8 4.2 3.8 5.3V8c0 1.2-.5 2-1.6 2 1.1 0 1.6.8 1.6 2v2.7c0 1.1.4 1.8 1.7 1.8M14.5 3.5c1.3 0 1.7.7 1.7 1.8V8c0 1.2.5 2 1.6 2-1.1 0-1.6.8-1.6 2v2.7c0 1.1-.4 1.8-1.7 1.8" />
    <circle cx="10" cy="8" r="1.8" />
    <path d="M6.8 13.5c.2-1.4 1.5-2 3.2-2s3 .6 3.2 2" />
  </>,
  lines,
);
export const VariableIcon = DynamicFieldIcon;

export const CareerPageIcon = /* @__PURE__ */ svgIcon(
  20,
  <>
    <rect x="3.5" y="3.5" width="13" height="13" rx="2" />
    <path d="M3.5 7h13M6 9.5h3v1.5H6zM11 9.5h3v1.5h-3zM6 13h3v1H6zM11 13h3v1h-3z" />
  </>,
  lines,
);

export const NotRequiredIcon = /* @__PURE__ */ svgIcon(
  20,
  <>
    <path strokeWidth="2" d="M10 4v7.5M10 15.5v.1" />
    <path d="m3.5 4.5 13 12" />
  </>,
  lines,
);

const cells = [0, 1, 2, 3, 4, 5];
/** Grid of three by two cells, with the cells of a widget filled. */
const widgetSizeIcon = (covered: number) =>
  svgIcon(
    20,
    cells.map((cell) => (
      <rect
        key={cell}
        x={2 + (cell % 3) * 5.5}
        y={cell < 3 ? 4.5 : 10.5}
        width="5"
        height="5"
        rx="1"
        fill={cell < covered ? "currentColor" : "none"}
      />
    )),
    lines,
  );
export const WidgetSize1x1Icon = /* @__PURE__ */ widgetSizeIcon(1);
export const WidgetSize2x1Icon = /* @__PURE__ */ widgetSizeIcon(2);
export const WidgetSize3x2Icon = /* @__PURE__ */ widgetSizeIcon(6);

export { DocumentPersonRegular as ApplicationIcon, PersonMailRegular as InviteUserIcon, TreeEvergreenRegular as ChristmasTreeIcon };
