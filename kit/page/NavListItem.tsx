import type { ComponentProps, ReactNode } from "react";
import { Link, type To } from "react-router";

type NavListItemProps = {
  /** Whether the row is a link. */
  canNavigate?: boolean;
  to?: To;
  /** Navigation state, such as the page to return to. */
  state?: unknown;
  listItemProps?: ComponentProps<"li">;
  children?: ReactNode;
};

/** List row that can be a link. */
export function NavListItem({ canNavigate = false, to, state, listItemProps, children }: NavListItemProps) {
  const row = "flex min-h-11 items-center gap-4 rounded-md px-3 py-1";
  return (
    <li {...listItemProps}>
      {canNavigate && to ? (
        <Link to={to} state={state} className={`${row} hover:bg-hover`}>
          {children}
        </Link>
      ) : (
        <div className={row}>{children}</div>
      )}
    </li>
  );
}
