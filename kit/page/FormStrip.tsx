import type { ReactNode } from "react";

type FormStripProps = { start?: ReactNode; above?: ReactNode; children: ReactNode };

/** Background and line across the whole page. Unlike a wide element, a border image cannot be scrolled to. */
const fullWidthStyle = "[border-image:linear-gradient(var(--line)_1px,var(--canvas)_0)_fill_0/0/0_100vw]";

/** Not sticky in low windows, where it would cover the form. */
const staticWhenLow = "[@media(max-height:400px)]:relative!";

/**
 * Sticky bar with the buttons of a form. `start` is on the left, or at the end of the form on phones. `above` contains unresolved
 * conflicts. Expects a parent with gaps of 16 px.
 */
export const FormStrip = ({ start, above, children }: FormStripProps) => (
  // A sticky grid on wide screens. On phones, `start` scrolls with the form, and only the second child is sticky.
  <div
    className={`FormStrip contents md:sticky md:bottom-0 md:z-20 md:mt-auto md:-mb-(--frame) md:grid md:grid-cols-[auto_1fr] ${staticWhenLow}`}
  >
    <div className="max-md:mt-auto md:row-start-2 md:-ml-3 md:flex md:items-center">{start}</div>
    <div className={`sticky bottom-0 z-20 -mb-(--frame) md:contents ${staticWhenLow}`}>
      <i className={`absolute inset-0 -z-10 ${fullWidthStyle}`} />
      <div aria-live="polite" className="md:col-span-full">
        {above}
      </div>
      <div className="flex min-h-14 items-center gap-2 *:flex-1 md:row-start-2 md:justify-end md:*:flex-none">{children}</div>
    </div>
  </div>
);
