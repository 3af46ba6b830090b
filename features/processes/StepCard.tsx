import type { CSSProperties, ReactNode } from "react";
import type { PaletteColor } from "#common/kinds.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { CardTitle } from "#kit/card/CardTitle.tsx";

type StepCardProps = {
  name: string;
  icon: ReactNode;
  /** Color of the status, shown at the left edge of the title; on phones, along the whole left edge of the card. */
  color?: PaletteColor;
  /** Second column, with the people responsible for the step. */
  side?: ReactNode;
  footer?: ReactNode;
  /** Buttons in the title. */
  tools?: ReactNode;
  /** Whether the sidebar shows the comments on this step. */
  isCurrent?: boolean;
  /** Contents of the step, as `StepSection` elements. */
  children?: ReactNode;
};

const edgeStyle =
  "relative overflow-clip before:absolute before:inset-y-0 before:left-0 before:z-10 before:w-1 before:bg-(--tick) " +
  "sm:before:inset-y-auto sm:before:top-3 sm:before:h-5 sm:before:rounded-r";

/** Two columns, unless one of them is empty. */
const columnsStyle = "grid md:has-[>:nth-child(2):not(:empty)]:has-[>:first-child:not(:empty)]:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]";

/** Shows a step of a template or of an assigned process. */
export const StepCard = ({ name, icon, color, side, footer, tools, isCurrent, children }: StepCardProps) => (
  <CardBox
    collapsible
    disablePadding
    disableGap
    footer={footer}
    headerProps={{ action: tools }}
    cardProps={{
      className: `${color ? edgeStyle : ""} ${isCurrent ? "border-accent-mark!" : ""}`,
      style: color && ({ "--tick": `var(--${color}-mark)` } as CSSProperties),
    }}
    title={
      <CardTitle icon={icon} isWrapped>
        {name}
      </CardTitle>
    }
  >
    <div className={columnsStyle}>
      <div className="min-w-0 empty:hidden">{children}</div>
      <div className="min-w-0 border-line-soft empty:hidden [:not(:empty)+&]:border-t md:[:not(:empty)+&]:border-t-0 md:[:not(:empty)+&]:border-l">
        {side}
      </div>
    </div>
  </CardBox>
);

type StepSectionProps = {
  title: ReactNode;
  /** Whether the content is a list of rows, which have their own padding. */
  isList?: boolean;
  children: ReactNode;
};

/** Shows a titled section in the card of a step. */
export const StepSection = ({ title, isList = false, children }: StepSectionProps) => (
  <section className="border-line-soft py-3 not-first:border-t">
    <h3 className="px-4 pb-1 text-xs font-semibold text-muted sm:px-5">{title}</h3>
    <div className={isList ? "px-1 sm:px-2" : "px-4 sm:px-5"}>{children}</div>
  </section>
);
