/*
 * Hosts the form for creating, copying or editing a dictionary record. The dictionary's hooks
 * supply the loaded item and the save calls, while a record to copy arrives through the router's
 * location state. The form hands its values to `submit`, which saves them and navigates away only
 * on success.
 */
import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { DraftsIndicator } from "../drafts/DraftsIndicator.tsx";
import { useDrafts } from "../drafts/useDrafts.ts";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";
import type { DictionaryFormProps } from "./DictionaryForm.tsx";

export type DictionaryFormPageProps<T extends DictionaryEntry> = {
  dictionary: Dictionary<T>;
  isNew?: boolean;
  /**
   * The page renders the form without further fields, so a dictionary that needs some passes a
   * component that adds them itself.
   */
  form: ComponentType<Omit<DictionaryFormProps<T>, "children">>;
};

/** The page of a new record or of a known one; after saving it leads back to the list. */
export function DictionaryFormPage<T extends DictionaryEntry>({ dictionary, isNew = false, form: Form }: DictionaryFormPageProps<T>) {
  const { key, address, one, many, hooks, keepsList, afterSaving } = dictionary;
  const { t } = useTranslation(key);
  const { id, item, status, create, update } = hooks.useItem();
  // The copy command navigates here with `{ item: record }`. Opened without state, this is null
  // and a new form starts in "create" mode. The cast isn't checked at runtime.
  const state = useLocation().state as { item?: T } | null;
  const navigate = useNavigate();
  const { formId: draftId } = useDrafts({ id: isNew ? undefined : id });

  async function submit(body: Record<string, unknown>) {
    // Editing without an id saves nothing and gives undefined, so the page stays open.
    const saved = isNew ? await create(body) : id ? await update(id, body) : undefined;
    // `replace` keeps the finished form out of the history, so going back doesn't reopen it.
    // `dontLoad` is passed only after an edit in a dictionary with `keepsList`; after a creation
    // no state is passed.
    if (saved)
      void navigate(afterSaving?.(saved.result) ?? address, { replace: true, state: keepsList && !isNew ? { dontLoad: true } : undefined });
    return saved;
  }
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={isNew ? t(`${key}:pages.create.title.add${one}`) : item?.name}
          subtitle={<GoBackButton to={address} text={t(`${key}:pages.create.buttons.backTo${many}`)} />}
          end={<DraftsIndicator id={draftId} />}
        />
        <Form
          dictionary={dictionary}
          // who asks for a new record while a copy is open wants an empty form
          key={draftId}
          mode={isNew ? (state?.item ? "copy" : "create") : "edit"}
          item={isNew ? state?.item : item}
          status={status}
          draftId={draftId}
          onSubmit={submit}
        />
      </PageContainer>
    </PageWrapper>
  );
}
