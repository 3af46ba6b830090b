import { ChevronRightRegular } from "@fluentui/react-icons";
import { isValidElement, type ReactElement, type ReactNode } from "react";
import { Link } from "react-router";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { OverflowText } from "../text/OverflowText.tsx";
import { SublistWrapper } from "./SublistWrapper.tsx";

/** Detail of a record: icon, text and actions. */
export type InfoBoxRow = {
  /** Key that keeps an open row open when the list changes. */
  id?: string;
  /** Renders only a divider. */
  divider?: boolean;
  /** Only `false` hides the row, other falsy values do not. */
  show?: unknown;
  /** An element is rendered unchanged, such as an avatar or a coloured icon. */
  icon?: IconComponent | ReactElement;
  iconClassName?: string;
  iconWrapperClassName?: string;
  disableIconMargin?: boolean;
  /** Keeps the icon's own colour. */
  disableDefaultFillIcon?: boolean;
  /** Tooltip of the icon. */
  tooltip?: string;
  /** Rows without text are omitted. */
  text?: ReactNode;
  textClassName?: string;
  primaryTextClassName?: string;
  disableTruncate?: boolean;
  subtext?: ReactNode;
  subTextClassName?: string;
  subtextTooltip?: ReactNode;
  /** Buttons at the end of the row. */
  actions?: ReactNode[];
  to?: string;
  /** URL and title of the "Back" link on the page that `to` opens. */
  returnTo?: string;
  returnToTitle?: string;
  onClick?: () => void;
  /** Icon before the arrow of a clickable row. */
  nearArrowIcon?: ReactNode;
  /** Rows below this one, which the user can expand, or a component that renders them. */
  sublist?: InfoBoxRow[] | ReactElement;
  subListClassName?: string;
  subTitleClassName?: string;
  defaultSublistOpen?: boolean;
  /** Always shows the sublist. */
  disableCollapse?: boolean;
  disablePadding?: boolean;
  listItemClassName?: string;
};

const isEmpty = (text: ReactNode) => text === undefined || text === null || text === "" || text === false;

export const shownRows = (list: InfoBoxRow[]) => list.filter(({ divider, show, text }) => divider || (show !== false && !isEmpty(text)));

/** Rows without a card, in two columns if there is space. */
export const InfoRows = ({ list, className = "" }: { list: InfoBoxRow[]; className?: string }) => (
  // `:where` lets a single class of the caller override the columns.
  <ul className={`grid [:where(&)]:grid-cols-[repeat(auto-fill,minmax(min(100%,280px),1fr))] ${className}`}>
    {shownRows(list).map((row, index) => (
      <Row key={row.id ?? index} row={row} />
    ))}
  </ul>
);

function Row({ row }: { row: InfoBoxRow }) {
  const { divider, sublist, actions = [], listItemClassName = "" } = row;
  if (divider) return <li aria-hidden className={`col-span-full my-2 border-t border-line-soft ${listItemClassName}`} />;
  if (sublist)
    return (
      <li className={`col-span-full ${listItemClassName}`}>
        <SublistWrapper
          title={<InfoRowContent row={row} />}
          defaultOpen={row.defaultSublistOpen}
          disableCollapse={row.disableCollapse}
          classNameTitle={row.subTitleClassName}
        >
          {isValidElement(sublist) ? sublist : <InfoRows list={sublist} className={`grid-cols-1 pl-7 ${row.subListClassName ?? ""}`} />}
        </SublistWrapper>
      </li>
    );

  const shownActions = actions.filter(Boolean);
  return (
    <li className={`flex min-w-0 items-center ${listItemClassName}`}>
      <OptionalLink row={row} />
      {/* Next to the link, because links must not contain buttons. */}
      {shownActions.length > 0 && (
        <div className="flex flex-none items-center gap-2 pr-1">
          {shownActions.map((action, index) => (
            <span key={index} className="flex">
              {action}
            </span>
          ))}
        </div>
      )}
    </li>
  );
}

/** Content of a row: a link, a button, or neither. */
function OptionalLink({ row }: { row: InfoBoxRow }) {
  const { to, returnTo, returnToTitle, onClick } = row;
  const linkClassName = "min-w-0 flex-1 rounded-md text-left hover:bg-hover";
  if (to)
    return (
      <Link to={to} state={{ returnTo, returnToTitle }} className={linkClassName}>
        <InfoRowContent row={row} hasArrow />
      </Link>
    );
  if (onClick)
    return (
      <button type="button" onClick={onClick} className={linkClassName}>
        <InfoRowContent row={row} hasArrow />
      </button>
    );
  return (
    <div className="min-w-0 flex-1">
      <InfoRowContent row={row} />
    </div>
  );
}

/** Icon and text of a row. Can also be used outside a list. */
export function InfoRowContent({ row, hasArrow = false }: { row: InfoBoxRow; hasArrow?: boolean }) {
  const { icon: Icon, tooltip, text, subtext, subtextTooltip, disableTruncate, disablePadding, disableIconMargin } = row;
  const size = subtext ? "min-h-11 leading-4" : "min-h-9 max-sm:min-h-10";
  // The tooltip of truncated text opens above, where it does not cover the subtext's tooltip.
  const tooltipProps = { placement: subtextTooltip ? "top" : undefined } as const;
  return (
    <span
      className={`flex gap-3 text-ink ${disableTruncate ? "items-start" : "items-center"} ${disablePadding ? "" : "pr-1 pl-3"} ${size}`}
    >
      {Icon && (
        <ClampedTooltip title={tooltip}>
          <span className={`flex flex-none ${disableTruncate && !disableIconMargin ? "mt-2.5" : ""} ${row.iconWrapperClassName ?? ""}`}>
            {isValidElement(Icon) ? (
              Icon
            ) : (
              <Icon fontSize={16} className={`${row.disableDefaultFillIcon ? "" : "[:where(&)]:text-muted"} ${row.iconClassName ?? ""}`} />
            )}
          </span>
        </ClampedTooltip>
      )}
      <ClampedTooltip title={subtextTooltip}>
        <span className={`min-w-0 flex-1 ${disableTruncate ? "py-2" : ""} ${row.textClassName ?? ""}`}>
          {disableTruncate ? (
            <span className={`block wrap-anywhere ${row.primaryTextClassName ?? ""}`}>{text}</span>
          ) : (
            <OverflowText
              component="span"
              tooltipProps={tooltipProps}
              className={`block leading-[inherit] ${row.primaryTextClassName ?? ""}`}
            >
              {text}
            </OverflowText>
          )}
          {subtext && (
            <OverflowText
              component="span"
              tooltipProps={tooltipProps}
              variant="caption"
              className={`block text-muted ${row.subTextClassName ?? ""}`}
            >
              {subtext}
            </OverflowText>
          )}
        </span>
      </ClampedTooltip>
      {hasArrow && row.nearArrowIcon}
      {hasArrow && <ChevronRightRegular fontSize={16} className="flex-none text-muted" />}
    </span>
  );
}
