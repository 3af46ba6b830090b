import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useFileView } from "#features/files/public.ts";
import { fixAnchors } from "./mail.ts";

async function loadDataUrl(url: string): Promise<string> {
  const content = await (await fetch(url)).blob();
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.addEventListener("load", () => resolve(String(reader.result)));
    reader.readAsDataURL(content);
  });
}

/**
 * Returns the email's HTML with its pictures embedded as data. Their URLs grant access to the company's files, so the sender's markup must
 * not contain them.
 */
function useHtmlWithPictures(raw: string, pictures: readonly Id[]): string {
  const { src } = useFileView();
  const [html, setHtml] = useState(() => fixAnchors(raw));
  useMountEffect(() => {
    for (const id of pictures)
      loadDataUrl(src(id)).then(
        (picture) => setHtml((current) => current.replaceAll(`cid:${id}`, picture)),
        // a missing picture leaves an empty space
        () => {},
      );
  });
  return html;
}

/** Shows a complete HTML email in a sandbox without scripts. */
export function MailViewer({ raw, pictures }: { raw: string; pictures: readonly Id[] }) {
  const { t } = useTranslation("messages");
  return (
    <div className="bg-white p-1">
      <iframe
        title={t("messages:modals.viewRaw.frame")}
        sandbox=""
        srcDoc={useHtmlWithPictures(raw, pictures)}
        className="h-[80dvh] w-full border-0"
      />
    </div>
  );
}
