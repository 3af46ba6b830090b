import { useRef } from "react";
import { useSearchParams } from "react-router";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { remove } from "#core/requests/ask.ts";
import { noop } from "#core/requests/errors.ts";

type ConsentAnswer = { consent: string; email: string };

/** Whoever comes back from the page elsewhere on which an account is connected brings an answer, which counts once. */
export function useConsentReturn(finish: (answer: ConsentAnswer) => unknown) {
  const [search, setSearch] = useSearchParams();
  const isTaken = useRef(false);
  useMountEffect(() => {
    const [consent, email] = [search.get("consent"), search.get("email")];
    if (!consent || isTaken.current) return;
    isTaken.current = true;
    setSearch({}, { replace: true });
    if (email) void finish({ consent, email });
    // it ends by itself within the hour
    else remove(["accounts", "consents", consent]).catch(noop);
  });
}
