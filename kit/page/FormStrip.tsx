import type { ReactNode } from "react";

/**
 * The end of a form: it stays at the window's lower edge while the form scrolls behind it.
 * What keeps the values for later stands at the left, the ways out of the form at the right.
 */
export function FormStrip({ start, children }: { start?: ReactNode; children: ReactNode }) {
  const ground =
    "before:absolute before:inset-y-0 before:left-1/2 before:-z-10 before:w-screen before:-translate-x-1/2 before:border-t before:border-line before:bg-canvas";
  return (
    <div className={`FormStrip sticky bottom-0 z-20 mt-auto -mb-(--frame) flex min-h-14 flex-wrap items-center gap-2 py-2 ${ground}`}>
      <div className="order-last w-full md:order-first md:-ml-3 md:w-auto">{start}</div>
      <div className="flex flex-1 gap-2 *:flex-1 md:justify-end md:*:flex-none">{children}</div>
    </div>
  );
}
