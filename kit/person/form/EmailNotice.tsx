import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { Trans, useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import { DebouncedFieldCheck } from "../../form/DebouncedFieldCheck.tsx";

type EmailNoticeProps = {
  /** Namespace of the texts, and path of the people. */
  feature: string;
  /** Resolves to the id of the person with an email address. */
  find: (address: string) => Promise<Id | null | undefined>;
  /** Edited person, who can keep the address. */
  item?: { id: Id; email?: string | null } | null;
  /** Translation key of the note, with a link to the person. */
  text?: string;
};

/** Note that the entered email address belongs to somebody else. */
export function EmailNotice({ feature, find, item, text = `${feature}:components.form.validation.email.isRegistered` }: EmailNoticeProps) {
  const { t } = useTranslation(feature);
  const email = useWatch({ name: "email" });
  const [found, setFound] = useState<{ email: string; id?: Id | null }>();

  async function findOwner(address: string) {
    if (address !== item?.email) setFound({ email: address, id: await find(address) });
  }
  const ownerId = found?.email === email ? found?.id : undefined;
  const isTaken = !!ownerId && ownerId !== item?.id;
  return (
    <DebouncedFieldCheck name="email" checkCallback={findOwner}>
      {isTaken && (
        <Alert severity="error" variant="outlined" className="md:col-span-full">
          <Trans t={t} i18nKey={text} components={[<Link key="link" to={`/${feature}/${ownerId}`} className="underline" />]} />
        </Alert>
      )}
    </DebouncedFieldCheck>
  );
}
