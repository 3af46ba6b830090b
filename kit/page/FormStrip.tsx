import type { ReactNode } from "react";

type FormStripProps = { start?: ReactNode; above?: ReactNode; children: ReactNode };

/** In so low a window it would cover what is being filled in. */
const place = "[@media(max-height:400px)]:relative!";

/**
 * The end of a form: it stays at the window's lower edge while the form scrolls behind it, with the ways out of the form
 * at its right. What keeps the values for later stands at its left; on phones it is the last thing in the form itself. What
 * has to be decided first stands above. It lies in a column with gaps of 16.
 */
export const FormStrip = ({ start, above, children }: FormStripProps) => (
  // one box on wide pages, two on phones
  <div className={`FormStrip contents md:sticky md:bottom-0 md:z-20 md:mt-auto md:-mb-(--frame) md:grid md:grid-cols-[auto_1fr] ${place}`}>
    <div className="max-md:mt-auto md:row-start-2 md:-ml-3 md:flex md:items-center">{start}</div>
    <div className={`sticky bottom-0 z-20 -mb-(--frame) md:contents ${place}`}>
      <i className="absolute inset-y-0 left-1/2 -z-10 w-screen -translate-x-1/2 border-t border-line bg-canvas" />
      <div aria-live="polite" className="md:col-span-full">
        {above}
      </div>
      <div className="flex min-h-14 items-center gap-2 *:flex-1 md:row-start-2 md:justify-end md:*:flex-none">{children}</div>
    </div>
  </div>
);
