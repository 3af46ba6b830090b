import { posix, win32 } from "node:path";
import { expect, test } from "vitest";
import { fileFor } from "./files.ts";

// The path of a URL and its file, or null if the URL is refused. The third value is the file on Windows, if it differs.
test.each([
  ["/", "index.html"],
  ["/auth/config", "index.html"],
  ["/.htaccess", "index.html"],
  ["/static/js/main.js?v=1", "static/js/main.js"],
  ["/static//js/main.js", "static/js/main.js"],
  ["/img/my%20face.png", "img/my face.png"],
  ["/img/100%2525.png", "img/100%25.png"],
  ["/../../secret.txt", "secret.txt"],
  ["/..%2Fbuild-old%2Fmain.js", null],
  ["/img%2F..%2F..%2Fpackage.json", null],
  ["/%E0%A4%A.js", null],
  ["/..%5Cbuild-old%5Cmain.js", "..\\build-old\\main.js", null],
  ["/img%5Cface.png", "img\\face.png", "img/face.png"],
  ["/C:%5Csecret.txt", "C:\\secret.txt", "C:/secret.txt"],
])("%s returns the file %s", (path, file, onWindows = file) => {
  for (const host of ["localhost", "elsewhere"]) {
    const url = `app://${host}${path}`;
    expect(fileFor(url, "/vorkan/build", posix)).toBe(file === null ? undefined : `/vorkan/build/${file}`);
    expect(fileFor(url, "C:\\vorkan\\build", win32)).toBe(
      onWindows === null ? undefined : `C:\\vorkan\\build\\${onWindows.replaceAll("/", "\\")}`,
    );
  }
});
