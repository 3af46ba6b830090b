import { useRef } from "react";
import { useSearchParams } from "react-router";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";

type ConsentAnswer = { consent: string; email: string };

/** Whoever comes back from the page elsewhere on which an account was connected brings an answer, which counts once. */
export function useConsentReturn(finish: (answer: ConsentAnswer) => unknown) {
  const [search, setSearch] = useSearchParams();
  const isTaken = useRef(false);
  useMountEffect(() => {
    const [consent, email] = [search.get("consent"), search.get("email")];
    if (!consent || !email || isTaken.current) return;
    isTaken.current = true;
    setSearch({}, { replace: true });
    void finish({ consent, email });
  });
}
