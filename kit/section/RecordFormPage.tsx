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

/** Page with the form of a new or existing record. After saving, it opens the record's page, or the list without one. */
export function RecordFormPage<T extends SectionRecord>({ section, isNew = false, form: Form }: RecordFormPageProps<T>) {
  const { namespace, url, param, hooks, store, skipsReload, hasPage, backToPage, canOpen } = section;
  const { t } = useTranslation(namespace);
  const text = formTexts(section);
  const recordId = useParams()[param];
  const { id, item: stored, status, isDeleted } = hooks.useItemById(isNew ? NEW_ITEM_KEY : recordId);
  const operations = hooks.useOperations();
  const { save, get } = operations;
  const copySource = useCopySource("copy", operations);
  const can = useCan();
  const viewer = useAppSelector(({ auth }) => auth.id);
  const item = useLastLoaded(stored, recordId);
  const { state } = useLocation() as Location<ReturnState | null>;
  const navigate = useNavigate();
  const { draftId, draft } = useDrafts({ id: isNew ? undefined : id });
  const back = backToPage && !isNew ? { to: `${url}/${id}`, text: t(text.backToPage) } : { to: url, text: t(text.backToList) };

  const isCurrentPage = useIsCurrentPage(draftId);
  async function submit(body: Record<string, unknown>, baseVersion?: string) {
    const saved = await save(body, isNew ? undefined : recordId, baseVersion);
    if (!saved || !isCurrentPage()) return saved;
    const created = isNew && canOpen ? get(saved.result) : undefined;
    if (created && !canOpen!(created, can, viewer)) await navigate(state?.returnTo ?? url, { replace: true });
    else
      await navigate(hasPage ? `${url}/${saved.result}` : url, {
        replace: true,
        // The response contains everything that the record's page needs. New records open scrolled to the top.
        state: { dontLoad: hasPage || (skipsReload && !isNew), ...(!isNew && backNavigation) },
      });
    return saved;
  }
  const latest = useLatest(submit);
  // Created during rendering and attached later, because state set by a ref would render the form twice.
  const [tools] = useState(() => document.createElement("div"));
  const attachTools = useCallback((container: HTMLElement | null) => void container?.append(tools), [tools]);
  const copied = useMemo(
    () =>
      copySource.item && { ...copySource.item, ...Object.fromEntries((section.notCopied ?? []).map((property) => [property, undefined])) },
    [copySource.item, section],
  );
  const shown = isNew ? copied : item;
  // Memoized, because the section re-renders when the form registers itself.
  const form = useMemo(
    () => (
      <Form
        section={section}
        // Remounts the form when switching from a copy to a new record.
        key={draftId}
        mode={isNew ? (shown ? "copy" : "create") : "edit"}
        item={shown}
        status={status}
        draftId={draftId}
        onSubmit={(...sent) => latest.current(...sent)}
      />
    ),
    [section, Form, isNew, shown, status, draftId, latest],
  );
  if (!isNew && isDeleted && !item && draft) return <DetachedDraft draft={draft} />;
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={isNew ? t(text.title) : item && store.nameOf(item)}
          subtitle={<GoBackButton {...back} />}
          end={
            <>
              <DraftsIndicator id={draftId} />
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
