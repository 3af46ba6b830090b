import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { useFileView } from "#features/files/public.ts";

async function load(address: string): Promise<string> {
  const content = await (await fetch(address)).blob();
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.addEventListener("load", () => resolve(String(reader.result)));
    reader.readAsDataURL(content);
  });
}

/** Corrects links within the letter, which the frame would resolve against the client's address. */
const withPlaces = (raw: string) => raw.replace(/(<a\s[^>]*?href\s*=\s*["']?)#/gi, "$1about:srcdoc#");

/** Embeds the letter's pictures, since their addresses grant access to files and must not reach the sender's markup. */
function useWholeLetter(raw: string, pictures: readonly Id[]): string {
  const { src } = useFileView();
  const [page, setPage] = useState(() => withPlaces(raw));
  useMountEffect(() => {
    for (const id of pictures)
      load(src(id)).then(
        (picture) => setPage((known) => known.replaceAll(`cid:${id}`, picture)),
        // a missing picture leaves an empty space
        () => {},
      );
  });
  return page;
}

/** Shows a complete HTML letter in a sandbox without scripts. */
export function MailViewer({ raw, pictures }: { raw: string; pictures: readonly Id[] }) {
  const { t } = useTranslation("messages");
  return (
    <div className="bg-white p-1">
      <iframe
        title={t("messages:modals.viewRaw.frame")}
        sandbox=""
        srcDoc={useWholeLetter(raw, pictures)}
        className="h-[80dvh] w-full border-0"
      />
    </div>
  );
}
