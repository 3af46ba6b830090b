/*
 * Draws a counter as a bordered box with a coloured strip on its left, and connects that box to
 * the store. `CountBox` is pure layout and sends no request. `CountWidget` takes colour and
 * filters from the entry's payload, gets the number through `useCount` and passes it on as the
 * box's content.
 */
import type { ReactNode } from "react";
import type { Id } from "#common/api.ts";
import { markerColor } from "#kit/list/colors.ts";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { WidgetEntry } from "../store.ts";
import { useCount } from "./counts.ts";

/**
 * Without `id` the heading gets no element id; without `menu` neither the corner container nor the
 * heading's margin for it is rendered.
 */
type CountBoxProps = { id?: Id; name?: string | null; color?: string; children: ReactNode; menu?: ReactNode };

/** Shows a number with its name and colour. */
export const CountBox = ({ id, name, color, children, menu }: CountBoxProps) => (
  <section
    aria-label={name ?? undefined}
    className="group/count relative flex size-full flex-col justify-center overflow-hidden rounded-lg border border-line bg-surface pr-4 pl-5 before:absolute before:inset-y-0 before:left-0 before:w-1 before:bg-(--m)"
    style={{ "--m": markerColor(color) } as object}
  >
    <OverflowText component="h2" id={id && nameIdOf(id)} className={`text-xs! font-semibold! text-muted ${menu ? "max-xl:mr-7" : ""}`}>
      {name}
    </OverflowText>
    <b className="text-[32px]/[40px] font-bold tracking-[-0.035em] text-ink">{children}</b>
    {menu && (
      <div className="absolute top-1 right-1 opacity-0 transition-opacity duration-200 [--menu-icon:16px] group-hover/count:opacity-100 focus-within:opacity-100 has-aria-expanded:opacity-100 max-xl:opacity-100 [@media(hover:none)]:opacity-100">
        {menu}
      </div>
    )}
  </section>
);

type CountWidgetProps = WidgetEntry & { path: string; isPreview: boolean; menu?: ReactNode };

/** Shows the number of records that match a widget's filters. */
export function CountWidget({ id, name, payload: { color, filters }, path, isPreview, menu }: CountWidgetProps) {
  // Gives 0 until a number is stored for this id, so a counter that is still loading looks like
  // one without matches.
  const total = useCount({ id, path, filters, isPreview });
  return (
    <CountBox id={id} name={name} color={color} menu={menu}>
      {total}
    </CountBox>
  );
}
