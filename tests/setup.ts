import config from '../app.config';

// Each test file has a demo backend of its own, when it starts one: the port follows from the process.
process.env.ZORVANE_DEMO_ORIGIN = `http://127.0.0.1:${10_000 + (process.pid % 20_000)}`;

jest.mock('expo-constants', () => ({ __esModule: true, default: { expoConfig: mockConfig } }));
const mockConfig = config;
