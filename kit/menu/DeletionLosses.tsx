import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Lost, Losses } from "#common/losses.ts";
import { below, get } from "#core/requests/ask.ts";
import { noop } from "#core/requests/errors.ts";

const texts = "core:components.losses";

/** Lists, in the confirmation of a deletion, which other records it deletes or changes. */
export function DeletionLosses({ path, id }: { path: string; id: string }) {
  const { t, i18n } = useTranslation("core");
  const [losses, setLosses] = useState<Losses>();
  useEffect(() => {
    const controller = new AbortController();
    get<Losses>(below(path, id, "losses"), { signal: controller.signal }).then(({ result }) => setLosses(result), noop);
    return () => controller.abort();
  }, [path, id]);

  const list = new Intl.ListFormat(i18n.language);
  function nameOne({ kind, count, names = [] }: Lost) {
    const records = t(`${texts}.${kind}`, { count });
    const known = names.map((name) => `“${name}”`).join(", ");
    return known ? `${records} (${known}${names.length < count ? "…" : ""})` : records;
  }
  const name = (lost: Lost[]) => list.format(lost.map(nameOne));
  return (
    <span role="status">
      {(["deleted", "left"] as const).map(
        (what) =>
          !!losses?.[what].length && (
            <span key={what} className="mt-2 block">
              {t(`${texts}.${what}`, { records: name(losses[what]) })}
            </span>
          ),
      )}
    </span>
  );
}
