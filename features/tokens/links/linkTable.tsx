import { CopyRegular, DeleteRegular } from "@fluentui/react-icons";
import { useMemo, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import type { AssignedLink, Links } from "./linkTypes.ts";
import { useCopyLink } from "./useCopyLink.ts";

const { compare } = new Intl.Collator();

/** Sorts links by the selected column, initially by date. Selecting a column always reverses the direction. */
export function useSortedLinks<T extends AssignedLink>(links: T[], nameOf: (link: T) => string, initialDirection: OrderDirection = "desc") {
  const [{ active, direction }, setOrder] = useState<{ active: string; direction: OrderDirection }>({
    active: "createdAt",
    direction: initialDirection,
  });
  const list = useMemo(() => {
    const sortedBy = {
      name: nameOf,
      assignedBy: ({ assignedBy }: T) => assignedBy?.name ?? "",
      createdAt: ({ createdAt }: T) => createdAt,
    };
    const valueOf = sortedBy[active as keyof typeof sortedBy];
    const sign = direction === "desc" ? -1 : 1;
    // links created together have the same date, so they are also sorted by name
    return links.toSorted((one, other) => sign * compare(valueOf(one), valueOf(other)) || compare(nameOf(one), nameOf(other)));
  }, [links, nameOf, active, direction]);
  const onSort = (name: string) => setOrder((order) => ({ active: name, direction: order.direction === "desc" ? "asc" : "desc" }));
  return { list, sorting: { active, direction, onSort } };
}

type MenuProps = {
  of: Links;
  link: AssignedLink;
  copyText: string;
  /** Permissions that are all required to delete the link. */
  deletionPermissions: Permission[];
  /** Name of the link in the confirmation before it is deleted. */
  name: string;
  onDeleted: () => unknown;
};

function LinkMenu({ of, link, copyText, deletionPermissions, name, onDeleted }: MenuProps) {
  const { t } = useTranslation("tokens");
  const can = useCan();
  const copy = useCopyLink(of);
  const { deleteLink } = of.useRequests();
  return (
    <ActionsMenu
      id={link.id}
      items={[
        { type: "action", text: copyText, icon: <CopyRegular />, show: !!link.token, action: () => copy(link) },
        {
          type: "action",
          text: t("tokens:components.actionMenu.delete"),
          icon: <DeleteRegular />,
          color: "error",
          // links of an evaluation are deleted together with it
          show: !link.payload?.evaluation_result_respondent_id && can({ required: deletionPermissions }),
          isDelete: true,
          // the name alone would read as if the person, the form or the test were deleted
          title: t("tokens:components.actionMenu.confirmDelete", { name }),
          action: async () => (await deleteLink(link.id)) && onDeleted(),
        },
      ]}
    />
  );
}

type TableOptions<T> = {
  /** Icon before the name. */
  icon: (link: T) => ReactNode;
  nameOf: (link: T) => string;
  linkTypeOf: (link: T) => Links;
  copyText: string;
  deletionPermissionsOf: (link: T) => Permission[];
  onDeleted: () => unknown;
};

const Day = ({ of }: { of: string }) => <RelativeTimeText value={of} timezone={useTimezone().timezone} />;

/** Returns the columns for a table of links, with translation keys as titles, and the cards for phones. */
export function linkTable<T extends AssignedLink>({
  icon,
  nameOf,
  linkTypeOf,
  copyText,
  deletionPermissionsOf,
  onDeleted,
}: TableOptions<T>) {
  const menu = (link: T) => (
    <LinkMenu
      of={linkTypeOf(link)}
      name={nameOf(link)}
      deletionPermissions={deletionPermissionsOf(link)}
      {...{ link, copyText, onDeleted }}
    />
  );
  const columns: (Omit<CommonTableColumn<T>, "title"> & { title: string })[] = [
    {
      title: "name",
      name: "name",
      type: "text",
      width: { xs: "1fr" },
      noTypography: true,
      content: (link) => (
        <span className="flex min-w-0 items-center gap-2">
          {icon(link)}
          <OverflowText className="font-semibold text-ink">{nameOf(link)}</OverflowText>
        </span>
      ),
    },
    { title: "assignedBy", name: "assignedBy", type: "text", width: { sm: "1fr" }, content: ({ assignedBy }) => assignedBy?.name },
    { title: "assigned", name: "createdAt", type: "date", width: { sm: "180px" }, content: ({ createdAt }) => createdAt },
    { title: "", type: "action", width: "50px", content: menu },
  ];
  const card = (link: T): CardListEntry => ({
    icon: icon(link),
    name: nameOf(link),
    statusElement: menu(link),
    content: <Day of={link.createdAt} />,
  });
  return { columns, card };
}
