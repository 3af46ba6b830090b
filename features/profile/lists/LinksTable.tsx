/*
 * Shows assigned links as a sortable table, or as cards on narrow screens. Both views take the
 * same sorted list, build addresses through `linkUrlOf` with the given definition, and name a link
 * through `nameOf`, so they differ only in layout.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { linkedRecordOf, useLinkUrl, useSortedLinks, type AssignedLink, type Links } from "#features/tokens/public.ts";
import { CardList } from "#kit/list/CardList.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { NoDataPlaceholder } from "#kit/list/NoDataPlaceholder.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";

const texts = "profile:components.profileQuizSurveyTabPanel";
/**
 * Falls back to an empty string when the linked record or its name is missing, so that sorting and
 * both views can rely on a string.
 */
const nameOf = (link: AssignedLink) => linkedRecordOf(link)?.name ?? "";

/**
 * Renders nothing when the link has no evaluatee, so callers can spread a whole link into it
 * without checking.
 */
function Evaluatee({ evaluatee }: Pick<AssignedLink, "evaluatee">) {
  const { t } = useTranslation("profile");
  return evaluatee ? <p className="truncate text-xs text-muted">{t(`${texts}.evaluatee`, { name: evaluatee })}</p> : null;
}

/** Lists forms or tests that the user has to answer. They open in a new tab. */
export function LinksTable({ definition, links }: { definition: Links; links: AssignedLink[] }) {
  const { t } = useTranslation("profile");
  const { timezone } = useTimezone();
  // True below the theme's `sm` breakpoint, the same one from which the table's second and third
  // columns are given a width.
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  // The order is held here and not in the table, which only reports header clicks through
  // `sorting.onSort`. The cards therefore follow the same order.
  const { list, sorting } = useSortedLinks(links, nameOf, "asc");
  const linkUrlOf = useLinkUrl();
  const openLabel = t(`${texts}.tooltip.${definition.kind}`);
  // Only the translations can change the columns, since `nameOf` and `texts` live outside the
  // component. A stable array spares the table new columns on every render.
  const columns = useMemo(
    (): CommonTableColumn<AssignedLink>[] => [
      {
        title: t(`${texts}.columnTitle.name`),
        name: "name",
        type: "text",
        width: { xs: "40fr" },
        noTypography: true,
        // Puts the evaluatee under the name, because the table has no column for it.
        content: (link) => (
          <div className="min-w-0">
            <OverflowText className="font-semibold text-ink">{nameOf(link)}</OverflowText>
            <Evaluatee {...link} />
          </div>
        ),
      },
      {
        title: t(`${texts}.columnTitle.assignedBy`),
        name: "assignedBy",
        type: "text",
        width: { sm: "35fr" },
        content: ({ assignedBy }) => assignedBy?.name ?? "-",
      },
      {
        title: t(`${texts}.columnTitle.created`),
        name: "createdAt",
        type: "date",
        width: { sm: "25fr" },
        // Hands over the raw value. The column type and the `timezone` given to the table
        // determine how it is displayed.
        content: ({ createdAt }) => createdAt,
      },
    ],
    [t],
  );
  // Checked only after all hooks have run, so that a list that becomes empty or filled does not
  // change their order.
  if (!links.length) return <NoDataPlaceholder />;
  if (!isPhone)
    return (
      <CommonTable
        list={list}
        columns={columns}
        onSort={sorting.onSort}
        url={(link) => linkUrlOf(definition, link)}
        target="_blank"
        rowTooltip={openLabel}
        timezone={timezone}
      />
    );
  return (
    <CardList
      list={list}
      configurator={(link) => ({
        name: nameOf(link),
        content: (
          <>
            <Evaluatee {...link} />
            <RelativeTimeText value={link.createdAt} timezone={timezone} />
            <a
              href={linkUrlOf(definition, link)}
              target="_blank"
              rel="noreferrer"
              className="mt-2 -mr-4 -mb-[11px] -ml-4 flex h-10 items-center justify-center border-t border-line-soft font-semibold text-accent-ink"
            >
              {openLabel}
            </a>
          </>
        ),
      })}
    />
  );
}
