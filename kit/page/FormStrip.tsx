import type { ReactNode } from "react";

const ground =
  "before:absolute before:inset-y-0 before:left-1/2 before:-z-10 before:w-screen before:-translate-x-1/2 before:border-t before:border-line before:bg-canvas";

/**
 * The end of a form: it stays at the window's lower edge while the form scrolls behind it, with the ways out of the form
 * at its right. What keeps the values for later stands at its left; on phones it is the last thing in the form itself.
 * It lies in a column with gaps of 16.
 */
export const FormStrip = ({ start, children }: { start?: ReactNode; children: ReactNode }) => (
  <>
    <div className="FormStrip mt-auto md:sticky md:bottom-0 md:z-30 md:-mb-18 md:-ml-3 md:flex md:h-14 md:items-center md:self-start">
      {start}
    </div>
    <div className={`FormStrip sticky bottom-0 z-20 -mb-(--frame) flex min-h-14 items-center gap-2 ${ground}`}>
      <div className="flex flex-1 gap-2 *:flex-1 md:justify-end md:*:flex-none">{children}</div>
    </div>
  </>
);
