/** A page that is one frame. The player sets the frame's address once the page is there. */
export const embeddedVideoPage = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>Video</title>
    <style>
      html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0; background: black; }
    </style>
  </head>
  <body>
    <iframe id="playerFrame" title="Video" allow="autoplay; encrypted-media; fullscreen; picture-in-picture"></iframe>
  </body>
</html>`;
