import { useCallback, useMemo, useState, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate, useParams, type Location } from "react-router";
import { NEW_ITEM_KEY, type FormMode } from "#core/entity/itemSlice.ts";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { DetachedDraft } from "../drafts/DetachedDraft.tsx";
import { DraftsIndicator } from "../drafts/DraftsIndicator.tsx";
import { useDrafts } from "../drafts/useDrafts.ts";
import { LoadErrorMessage } from "../feedback/LoadErrorMessage.tsx";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageToolsContainer } from "../page/PageTools.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import { useIsCurrentPage } from "../page/useIsCurrentPage.ts";
import { useLatest } from "../select/useLatest.ts";
import type { Section, SectionRecord } from "./section.ts";
import { formTexts } from "./translationKeys.ts";
import { useLastLoaded } from "../form/useLastLoaded.ts";
import { useCopySource } from "../form/useCopySource.ts";

/** Props that the form page passes to its form. */
export type RecordFormProps<T extends SectionRecord> = {
  section: Section<T>;
  mode: FormMode;
  /** Record to edit or copy. */
  item?: T | null;
  status?: RequestStatus;
  draftId?: string;
  /** Receives the request body and the record's `updatedAt`. Resolves to undefined on failure. */
  onSubmit: (body: Record<string, unknown>, baseVersion?: string) => Promise<unknown>;
};

type RecordFormPageProps<T extends SectionRecord> = { section: Section<T>; isNew?: boolean; form: ComponentType<RecordFormProps<T>> };

type SaveOptions<T extends SectionRecord> = {
  section: Section<T>;
  isNew: boolean;
  recordId: string | undefined;
  isCurrentPage: () => boolean;
};

/**
 * Returns a function that saves the form and leaves it: for the record's page, for the list if records have no page, or for the previous page
 * if the user cannot open the new record.
 */
function useSaveAndLeave<T extends SectionRecord>({ section, isNew, recordId, isCurrentPage }: SaveOptions<T>) {
  const { url, hooks, skipsListReload, hasPage, canOpen } = section;
  const { save, get } = hooks.useOperations();
  const can = useCan();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  const { state } = useLocation() as Location<ReturnState | null>;
  const navigate = useNavigate();

  return async (body: Record<string, unknown>, baseVersion?: string) => {
    const saved = await save(body, isNew ? undefined : recordId, baseVersion);
    if (!saved || !isCurrentPage()) return saved;
    const created = isNew ? get(saved.result) : undefined;
    if (created && canOpen && !canOpen(created, can, viewerId)) {
      await navigate(state?.returnTo ?? url, { replace: true });
      return saved;
    }
    // The response contains everything that the record's page needs. The list needs no changes if `skipsListReload` is set.
    const isNextPageLoaded = hasPage || (skipsListReload && !isNew);
    // Existing records return to the previous scroll position, new ones open at the top.
    const scrollState = isNew ? {} : backNavigation;
    await navigate(hasPage ? `${url}/${saved.result}` : url, { replace: true, state: { dontLoad: isNextPageLoaded, ...scrollState } });
    return saved;
  };
}

/** Page with the form of a new or existing record. */
export function RecordFormPage<T extends SectionRecord>({ section, isNew = false, form: Form }: RecordFormPageProps<T>) {
  const { namespace, url, param, hooks, store, formLinksBackToPage } = section;
  const { t } = useTranslation(namespace);
  const text = formTexts(section);
  const recordId = useParams()[param];
  const { id, item: stored, status, isDeleted } = hooks.useItemById(isNew ? NEW_ITEM_KEY : recordId);
  const copySource = useCopySource("copy", hooks.useOperations());
  const item = useLastLoaded(stored, recordId);
  const { formId, form: draft } = useDrafts({ id: isNew ? undefined : id });
  const back = formLinksBackToPage && !isNew ? { to: `${url}/${id}`, text: t(text.backToPage) } : { to: url, text: t(text.backToList) };

  const latestSubmit = useLatest(useSaveAndLeave({ section, isNew, recordId, isCurrentPage: useIsCurrentPage(formId) }));
  // The element for the form's tools is created here and attached later, because state set by a ref would render the form twice.
  const [tools] = useState(() => document.createElement("div"));
  const attachTools = useCallback((container: HTMLElement | null) => void container?.append(tools), [tools]);
  const copy = useMemo(() => {
    const omitted = Object.fromEntries((section.notCopied ?? []).map((property) => [property, undefined]));
    return copySource.item && { ...copySource.item, ...omitted };
  }, [copySource.item, section]);
  const initialItem = isNew ? copy : item;
  const newMode = copy ? "copy" : "create";
  // Memoized, because the section re-renders when the form registers itself.
  const form = useMemo(
    () => (
      <Form
        section={section}
        // Remounts the form when switching from a copy to a new record.
        key={formId}
        mode={isNew ? newMode : "edit"}
        item={initialItem}
        status={status}
        draftId={formId}
        onSubmit={(...sent) => latestSubmit.current(...sent)}
      />
    ),
    [section, Form, isNew, newMode, initialItem, status, formId, latestSubmit],
  );
  const isDeletedRecord = !isNew && isDeleted && !item;
  if (isDeletedRecord && draft) return <DetachedDraft draft={draft} />;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={isNew ? t(text.title) : item && store.nameOf(item)}
          subtitle={<GoBackButton {...back} />}
          end={
            <>
              <DraftsIndicator id={formId} />
              <div ref={attachTools} className="contents *:contents" />
            </>
          }
        />
        {copySource.retry ? (
          <LoadErrorMessage retry={copySource.retry} />
        ) : (
          !copySource.isLoading && <PageToolsContainer value={tools}>{form}</PageToolsContainer>
        )}
      </PageContainer>
    </PageWrapper>
  );
}
