const target = `http://127.0.0.1:${process.env.BACKEND_PORT ?? 4300}`;

// The development server passes the back ends' paths on, so that the client finds everything on its own origin.
// With the slash: "/main" alone would take "/main.js" along.
export default { '^/(main|tax|market|cdn|files)/': { target, changeOrigin: false } };
