/*
 * Shows the user's drafts under one heading per section and leads from each back to its form. The
 * drafts and the search come from one hook; the page groups them by section path, and the same
 * path serves as form URL, heading key and React key. A row's link and its Edit menu item build
 * their target with the same two helpers, so both open the same URL with the same return state.
 */
import { AddRegular, CopyRegular, DeleteRegular, EditRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Draft } from "#kit/drafts/draftsStore.ts";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { SortableList } from "#kit/list/SortableList.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";

/**
 * The keys are the draft modes; a new mode needs an icon here and a tooltip text of the same name
 * in each language.
 */
const modeIcons = { create: AddRegular, edit: EditRegular, copy: CopyRegular };

/** Returns the path of a draft's section. One differs from the type of its drafts. */
const sectionOf = ({ type }: Draft) => (type === "tests/questions-collections" ? "tests/question-collections" : type);

/** Returns the URL of a draft's form. Drafts of other clients do not contain it. */
export function draftUrl(draft: Draft) {
  // A stored address wins over the path built from type and mode.
  if (draft.address) return draft.address;
  // Only an edited record has a URL of its own. A draft of type "departments" with id "7" gives
  // /departments/7/edit in mode "edit", but /departments/new in modes "create" and "copy".
  return `/${sectionOf(draft)}/${draft.mode === "edit" ? `${draft.id}/edit` : "new"}`;
}
/**
 * Travels as router state, not in the URL. The title is a translation key, so it can be translated
 * where it is shown.
 */
const returnStateOf = ({ id }: Draft) => ({ returnTo: "/drafts", returnToTitle: "drafts:pages.list.returnToTitle", draftId: id });

function ModeIcon({ mode }: Draft) {
  const { t } = useTranslation("drafts");
  const Icon = modeIcons[mode];
  const label = t(`drafts:pages.list.tooltip.${mode}`);
  return (
    <ClampedTooltip title={label}>
      <Icon fontSize={16} aria-label={label} />
    </ClampedTooltip>
  );
}

/** Lists unfinished forms by the kind of record. */
export function DraftsListPage() {
  const { t } = useTranslation("drafts");
  const { list, search, updateSearch, get, remove } = useDrafts();
  const navigate = useNavigate();
  // Groups follow the order in which their sections first occur in the list. The cast is needed
  // because Object.groupBy types its groups as possibly undefined, though a key exists only if a
  // draft produced it.
  const groups = Object.entries(Object.groupBy(list, sectionOf)) as [string, Draft[]][];
  const titleOf = (section: string) => t(`drafts:pages.list.subheader.${section}`);

  // Does nothing without an id or when the draft no longer exists, for example after its deletion
  // while the menu was open.
  function open(id?: string) {
    const draft = id && get(id);
    if (draft) void navigate(draftUrl(draft), { state: returnStateOf(draft) });
  }
  // One array serves the menus of all rows, so the callbacks receive the draft's id instead of
  // closing over a draft.
  const items: ActionsMenuItem[] = [
    { type: "action", text: t("drafts:pages.list.actionsMenuItem.edit"), icon: <EditRegular />, isDefault: true, action: open },
    { type: "divider" },
    {
      type: "action",
      text: t("drafts:pages.list.actionsMenuItem.delete"),
      icon: <DeleteRegular />,
      color: "error",
      isDelete: true,
      subject: (id) => id && get(id)?.name,
      action: (id) => id && remove(id),
    },
  ];

  return (
    <PageWrapper fullHeight>
      <PageContainer maxWidth="4xl" fullHeight>
        <PageTitleHeader title={t("drafts:pages.list.pageTitle.drafts")} count={String(list.length)} />
        <PageBody
          asPaper
          fullWidth
          fullHeight
          disablePadding
          top={<SearchField placeholder={t("drafts:pages.list.inputPlaceholder.search")} search={search} onChange={updateSearch} />}
        >
          {groups.length === 0 && <EmptyList isFiltered={!!search} />}
          <div className="overflow-y-auto">
            {groups.map(([type, drafts]) => (
              <section key={type} aria-label={titleOf(type)}>
                <h2 className="sticky top-0 z-10 flex h-8 items-center border-b border-line bg-sunken px-5 text-xs font-semibold text-muted">
                  {titleOf(type)}
                </h2>
                <SortableList
                  list={drafts}
                  status="success"
                  disableFullHeight
                  itemUrl={draftUrl}
                  otherState={returnStateOf}
                  itemEndElement={(draft) => (
                    <>
                      <ModeIcon {...draft} />
                      <ActionsMenu id={draft.id} items={items} />
                    </>
                  )}
                />
              </section>
            ))}
          </div>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
