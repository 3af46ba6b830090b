import "#kit/theme/styles.css";
import { afterPaint } from "#core/afterPaint.ts";
import { prefetch } from "#core/requests/early.ts";

// The host page shows its ground and its mark at once; all else, which takes longer to read, starts a frame later.
void afterPaint().then(() => {
  // the own pages ask for more of the profile than its name
  const profile = location.pathname.startsWith("/profile") ? [] : ["/profile"];
  prefetch(({ view }) => [`/auth/?view=${encodeURIComponent(view)}`, "/settings", ...profile]);
  void import("./main.tsx");
});
