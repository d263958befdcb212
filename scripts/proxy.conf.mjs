// The development server passes the back ends' paths on, so that the client finds everything on its own origin.
const target = `http://127.0.0.1:${process.env.BACKEND_PORT ?? 4300}`;

export default Object.fromEntries(
  ['/main', '/tax', '/market', '/cdn', '/files'].map(path => [path, { target, changeOrigin: false }]),
);
