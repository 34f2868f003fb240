import '@/shell/start/firstRows';
import '@/shell/start/start';
