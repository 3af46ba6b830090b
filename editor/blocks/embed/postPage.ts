import { hosts } from "../../media/hosts.ts";

/** Prevents JSON from closing the script element. */
const inScript = (value: unknown) => JSON.stringify(value).replaceAll("<", "\\u003c");

/**
 * Returns the page that displays a post. It runs an external script, so it has a "data:" URL, which cannot access the client or its storage
 * and only reports its size. It is framed by `public/outside.html`, because the client's own pages do not allow such scripts.
 */
export const postPage = (id: string) =>
  `data:text/html;charset=utf-8,${encodeURIComponent(`<!doctype html>
<meta name="viewport" content="width=device-width">
<style>body { margin: 0 } .twitter-tweet { margin: 0 auto !important }</style>
<div id="post"></div>
<script src=${inScript(`${hosts.twitter}/widgets.js`)}></script>
<script>
  const options = { align: "center", conversation: "none", dnt: true, theme: "light" };
  const reportSize = (post) => parent.parent.postMessage({ width: post.offsetWidth, height: post.offsetHeight }, "*");
  twttr.ready(() => twttr.widgets.createTweet(${inScript(id)}, document.getElementById("post"), options).then((post) => {
    if (post) new ResizeObserver(() => reportSize(post)).observe(post);
  }));
</script>`)}`;
