import "#kit/theme/styles.css";
import { afterPaint } from "#core/afterPaint.ts";
import { prefetch } from "#core/requests/prefetch.ts";

// Lets the browser paint the host page before the client's code starts.
void afterPaint().then(() => {
  // Requests the session, the settings and the profile while the client's code loads.
  // Profile pages request the profile themselves, with more properties.
  const profile = location.pathname.startsWith("/profile") ? [] : ["/profile?relations=location"];
  prefetch(({ view: fileToken }) => [`/auth/?view=${encodeURIComponent(fileToken)}`, "/settings", ...profile]);
  void import("./main.tsx");
});
