/*
 * Adapts the generic section list for people. It hands a sort request to `updateOrder` of the
 * records and reads the resulting `orderBy` back as the active column, translating in both
 * directions between the column "name" and the field that really sorts names. It also puts a view
 * switcher into the list's header slot; everything else is passed through to `SectionList`.
 */
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { ViewSwitcher } from "../list/ViewSwitcher.tsx";
import type { SectionRecord } from "../section/section.ts";
import { SectionList, type SectionListProps } from "../section/SectionList.tsx";
import { isNameField } from "./nameSorting.ts";

/**
 * The three omitted props are derived by the page, so callers cannot pass them.
 */
type PeopleListPageProps<T extends SectionRecord, V extends string> = Omit<SectionListProps<T>, "switcher" | "active" | "onSort"> & {
  /** Views that the user can select; without any, the switcher is hidden. */
  views: { value: V; icon: IconComponent }[];
  view: V;
  onView: (view: V) => void;
  /** Field that sorts by the displayed names. */
  nameField: string;
};

/** List of people with several views. */
export function PeopleListPage<T extends SectionRecord, V extends string>(props: PeopleListPageProps<T, V>) {
  const { views, view, onView, nameField, ...list } = props;
  const { namespace } = list.of;
  // Sorting by "name" stores `nameField`, so `isNameField` has to accept that field as well;
  // otherwise no column called "name" would be marked as active afterwards.
  const { orderBy, updateOrder } = list.records;
  const { t } = useTranslation(namespace);
  return (
    <SectionList
      {...list}
      active={isNameField(orderBy) ? "name" : orderBy}
      onSort={(field) => updateOrder({ field: field === "name" ? nameField : field })}
      switcher={
        views.length > 0 && (
          <ViewSwitcher
            list={views}
            currentView={view}
            handleChangeView={(next) => onView(next as V)}
            tooltip={t(`${namespace}:pages.list.tooltip.viewSelection`)}
          />
        )
      }
    />
  );
}
