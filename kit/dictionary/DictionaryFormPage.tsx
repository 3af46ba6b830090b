import { useState, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { DraftsIndicator } from "../drafts/DraftsIndicator.tsx";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import { addressOf, type Dictionary, type DictionaryEntry } from "./dictionary.ts";
import type { DictionaryFormProps } from "./DictionaryForm.tsx";

type DictionaryFormPageProps<T extends DictionaryEntry> = {
  dictionary: Dictionary<T>;
  isNew?: boolean;
  form: ComponentType<Omit<DictionaryFormProps<T>, "dictionary" | "children">>;
};

/** The page of a new record or of a known one; after saving it leads back to the list. */
export function DictionaryFormPage<T extends DictionaryEntry>({ dictionary, isNew = false, form: Form }: DictionaryFormPageProps<T>) {
  const { key, one, many, hooks, reloads } = dictionary;
  const { t } = useTranslation(key);
  const { id, item, status, create, update } = hooks.useItem();
  const state = useLocation().state as { item?: T; draftId?: string } | null;
  const navigate = useNavigate();
  const [drawnId] = useState(() => crypto.randomUUID());
  // the page draws the id of a new record's draft, so that the form and the indicator speak of the same one
  const draftId = state?.draftId ?? (isNew ? drawnId : (id ?? undefined));

  async function submit(values: Record<string, unknown>) {
    const saved = isNew ? await create(values) : id && (await update(id, values));
    if (saved) void navigate(addressOf(dictionary), { replace: true, state: isNew || reloads ? undefined : { dontLoad: true } });
    return saved;
  }
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={isNew ? t(`${key}:pages.create.title.add${one}`) : item?.name}
          subtitle={<GoBackButton to={addressOf(dictionary)} text={t(`${key}:pages.create.buttons.backTo${many}`)} />}
          end={<DraftsIndicator id={draftId} />}
        />
        <Form
          key={isNew ? "new" : id}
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
